import { startService } from './service';
import type { Mail } from './world';

const { PORT = '4010', HOST } = process.env;

const onMail = ({ to, link }: Mail) => console.log(`Mail to ${to}, with a link to ${link}`);

startService({ port: Number(PORT), host: HOST, onMail }).then(
  ({ url }) => console.log(`Local service ready at ${url}`),
  (failure: Error) => {
    console.error(`The local service could not start: ${failure.message}`);
    process.exitCode = 1;
  },
);
