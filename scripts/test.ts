/** Passes every check, from the linter to the main roads in a real browser. */
import { spawnSync } from 'node:child_process';

const STEPS = [
  ['biome', 'ci', '.'],
  ['tsc', '--build'],
  ['vitest', 'run'],
  ['node', 'scripts/learntAge.ts'],
  ['node', 'scripts/androidBundle.ts'],
  ['node', 'scripts/e2e.ts'],
];

// Some servers set it for everything; each tool here knows by itself what it needs.
delete process.env.NODE_ENV;

for (const [command = '', ...args] of STEPS) {
  console.log(`\n> ${[command, ...args].join(' ')}`);
  const { status, error } = spawnSync(command, args, { stdio: 'inherit' });
  if (error) throw error;
  if (status !== 0) process.exit(status ?? 1);
}
