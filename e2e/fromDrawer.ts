import type { Page } from '@playwright/test';
import { tap } from './tap.ts';

/** Opens what stands in the drawer of all features under that name. */
export async function fromDrawer(page: Page, name: string | RegExp) {
  await tap(page.getByRole('button', { name: /^全部功能/ }));
  await tap(page.getByRole('dialog').getByRole('button', { name, exact: true }));
}
