process.env.E2E_PORT = '4200';
const { default: base } = require('./playwright.config');
export default { ...base, webServer: undefined, workers: 2, outputDir: '/tmp/w/results.4200' };
