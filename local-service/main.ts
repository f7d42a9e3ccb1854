import { startService } from './service';

const { PORT = '4010', HOST } = process.env;

startService({ port: Number(PORT), host: HOST }).then(
  ({ url }) => console.log(`Local service ready at ${url}`),
  (failure: Error) => {
    console.error(`The local service could not start: ${failure.message}`);
    process.exitCode = 1;
  },
);
