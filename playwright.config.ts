import { availableParallelism } from 'node:os'
import { defineConfig } from '@playwright/test'
import { launchOptions, phoneContext } from './e2e/support/browser'

export default defineConfig({
  testDir: 'e2e',
  testMatch: '**/*.e2e.ts',
  globalSetup: './e2e/support/build.ts',
  globalTeardown: './e2e/crawl/contact-sheet.ts',
  fullyParallel: true,
  forbidOnly: !!process.env.CI,
  workers: Math.max(1, availableParallelism() - 2),
  // On a busy machine one journey in a thousand is too quick for itself. It passes as flaky, and is named.
  retries: 1,
  timeout: 90_000,
  expect: { timeout: 10_000 },
  reporter: 'dot',
  use: { ...phoneContext, launchOptions, actionTimeout: 15_000, screenshot: 'only-on-failure' },
})
