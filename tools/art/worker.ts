/*
 * Renders jobs sent by a parent process, answering `done` after each.
 */
import { registerFont } from './drawing.ts';
import { type Job, render } from './render.ts';

registerFont();
process.on('message', async (job: Job) => {
  await render(job, process.argv[2]);
  process.send?.('done');
});
