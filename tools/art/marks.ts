/*
 * Gives each job a SHA-1 mark made from its own data and the painting code, and keeps the marks as
 * JSON keyed by picture address.
 */
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import type { Job } from './render.ts';

/** Stands for all that a picture is made from; while it stays, so does the picture. */
export type Marks = Record<string, string>;

const PAINTERS = ['drawing.ts', 'render.ts', 'sheet.ts', 'packing.ts', 'plist.ts'];

export function marksOf(jobs: Job[]): Marks {
  // The painters' source goes into each hash, so an edit to one of them changes every mark even
  // when no drawing has changed.
  const tool = PAINTERS.map((file) => readFileSync(join(import.meta.dirname, file), 'utf8')).join('');
  const mark = (job: Job) => createHash('sha1').update(tool).update(JSON.stringify(job)).digest('hex');
  return Object.fromEntries(jobs.map((job) => [job.address, mark(job)]));
}

export function readMarks(file: string): Marks {
  return existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : {};
}

export function writeMarks(file: string, marks: Marks): void {
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, JSON.stringify(marks));
}
