import { registerFont } from './drawing';
import { type Job, render } from './render';

registerFont();
process.on('message', async (job: Job) => {
  await render(job, process.argv[2]);
  process.send?.('done');
});
