import type { Reporter, TestModule } from 'vitest/node';

/** Ends a run with one plain line over all its parts. */
export default class Tally implements Reporter {
  onTestRunEnd(modules: readonly TestModule[], unhandled: readonly unknown[]) {
    let passed = 0;
    let failed = unhandled.length;
    for (const module of modules) {
      const tests = [...module.children.allTests()];
      passed += tests.filter((test) => test.result().state === 'passed').length;
      const failures = tests.filter((test) => test.result().state === 'failed').length;
      // A file that cannot even be read, or whose set-up breaks, has no failed test to show for it.
      failed += failures || (module.state() === 'failed' ? 1 : 0);
    }
    process.on('exit', () => console.log(`${passed} passed, ${failed} failed`));
  }
}
