import { defineConfig } from '@playwright/test';

export default defineConfig({
  testDir: 'e2e',
  outputDir: 'dist/e2e',
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  timeout: 120_000,
  // A busy machine's browser may break a page's loading off; what needs its second try is reported.
  retries: 1,
  expect: { timeout: 10_000 },
  reporter: 'list',
  use: {
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: 2,
    hasTouch: true,
    locale: 'zh-CN',
    // Days and clocks are those of the household, wherever the phone is.
    timezoneId: 'America/Los_Angeles',
    launchOptions: {
      ...(process.env.CHROMIUM ? { executablePath: process.env.CHROMIUM } : {}),
      args: ['--no-sandbox'],
      // Without it a browser on a bare machine can't write a Chinese file name.
      env: { ...process.env, LC_ALL: 'C.UTF-8' } as Record<string, string>,
    },
    screenshot: 'only-on-failure',
    trace: 'retain-on-failure',
  },
});
