import { EXPO_ENV, runTogether } from './run';

const bundle = (platform: string) => ({
  name: `Bundle for ${platform}`,
  command: `npx expo export --platform ${platform} --output-dir dist/${platform}`,
  env: EXPO_ENV,
});

runTogether(
  // Expo first generates the types of the routes, so that invalid links are found.
  { name: 'Types', command: 'npx expo customize tsconfig.json && npx tsc --noEmit', env: EXPO_ENV },
  { name: 'Lint and format', command: 'npx biome check' },
).then(() =>
  // Later, since it takes minutes.
  runTogether(
    { name: 'Skipped by the React Compiler', command: 'npx tsx scripts/skippedByCompiler.ts' },
    { name: 'Native projects', command: 'npx tsx scripts/nativeProjects.ts', env: EXPO_ENV },
    bundle('android'),
    bundle('ios'),
  ),
);
