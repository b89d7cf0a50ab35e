/** Builds the script bundle of the Android app and compiles it to Hermes bytecode. */
import { execFileSync } from 'node:child_process';
import { mkdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import path from 'node:path';
import Metro from 'metro';

const require = createRequire(import.meta.url);
const outDir = path.resolve('dist/android');
mkdirSync(outDir, { recursive: true });

const config = await Metro.loadConfig({ config: path.resolve('metro.config.cjs') });
const script = path.join(outDir, 'index.android.js');
await Metro.runBuild(config, {
  entry: 'index.js',
  platform: 'android',
  dev: false,
  minify: false,
  out: script,
  assets: true,
});

const { TALLYBROOK_SERVER } = process.env;
const settings = `globalThis.process = { env: ${JSON.stringify({ TALLYBROOK_SERVER })} };\n`;
writeFileSync(script, settings + readFileSync(script, 'utf8'));

const compilers: Partial<Record<NodeJS.Platform, string>> = {
  linux: 'linux64-bin/hermesc',
  darwin: 'osx-bin/hermesc',
  win32: 'win64-bin/hermesc.exe',
};
const compiler = compilers[process.platform];
if (!compiler) throw new Error(`No bytecode compiler for ${process.platform}`);
const hermesc = path.join(
  path.dirname(require.resolve('hermes-compiler/package.json')),
  'hermesc',
  compiler,
);
const bytecode = path.join(outDir, 'index.android.bundle');
execFileSync(hermesc, ['-O', '-w', '-emit-binary', '-out', bytecode, script], { stdio: 'inherit' });
console.log(`Android bundle: ${(statSync(bytecode).size / 1024 / 1024).toFixed(1)} MB of bytecode`);
