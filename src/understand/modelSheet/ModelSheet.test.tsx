/*
 * Renders ModelSheet with the native model modules mocked and the manifest coming from a fake
 * server, then drives it through its button labels. The first test takes the model that reads
 * pictures through a failed download, a second try and a confirmed deletion. The other holds the
 * download of a language model open to see what the sheet allows meanwhile.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { modelUpdate } from '../../platform/modelUpdate';
import { type InstalledModel, ocrModel, onOcrProgress } from '../../platform/ocrModel';
import { fakeServer } from '../../testServer';
import { ModelSheet } from './ModelSheet';

vi.mock('../../platform/modelUpdate', () => ({
  modelUpdate: vi.fn(),
  onModelDownload: () => () => {},
}));
vi.mock('../../platform/ocrModel');
vi.mock('../../platform/envelopeCrypto', () => ({ envelopeCrypto: undefined }));

const host = { onClose: vi.fn(), onChanged: vi.fn(), onUnauthorized: vi.fn() };
/**
 * Each size is 7 × 1,048,576 bytes, which sizeText turns into the 7 MB of the labels below.
 */
const files = ['intent.gguf', 'persona.gguf', 'ocr.zip'].map((path) => ({
  path,
  url: path,
  sha256: 'a'.repeat(64),
  size: 7 * 1024 * 1024,
}));
/**
 * The mocked status hands out this very object, so it is emptied in place before each test.
 */
const installed: Record<string, InstalledModel | null> = {};

beforeEach(() => {
  vi.clearAllMocks();
  for (const kind of Object.keys(installed)) delete installed[kind];
  vi.mocked(onOcrProgress).mockReturnValue(() => {});
  // Both modules are absent by default, and each test brings in the one it needs.
  vi.mocked(ocrModel).mockReturnValue(null);
  vi.mocked(modelUpdate).mockReturnValue(null);
  fakeServer({ 'GET /model/manifest': { data: { version: '2', files } } });
});

const open = () => act(async () => void render(<ModelSheet visible {...host} />));
const button = (name: string | RegExp) => screen.getByRole('button', { name });
const press = (name: string | RegExp) => act(async () => void fireEvent.click(button(name)));

test('the model that reads pictures is installed, and deleted only when that is confirmed', async () => {
  // What is on the phone: install and remove write it and status reads it, so the card changes
  // only when the sheet reads the models again.
  const ocr: Record<string, unknown> = {};
  const model = { version: '2', size: 7 * 1024 * 1024 };
  const install = vi
    .fn()
    .mockRejectedValueOnce(new Error('network'))
    .mockImplementation(async () => {
      ocr.installed = model;
      return model;
    });
  const remove = vi.fn(async () => {
    ocr.installed = null;
    return true;
  });
  vi.mocked(ocrModel).mockReturnValue({
    status: async () => ({ installed: null, ...ocr }),
    install,
    remove,
  });
  await open();
  await press('下载（约 7 MB）');
  expect(screen.getByText(/^下载没完成/)).toBeTruthy();
  await press('下载（约 7 MB）');
  expect(screen.getByText('已装 · 7 MB · 2')).toBeTruthy();
  // Once after two presses: the failed try must not be reported as a change.
  expect(host.onChanged).toHaveBeenCalledTimes(1);

  await press(/^删除/);
  // The first press only opens the question.
  expect(remove).not.toHaveBeenCalled();
  await press('确定删除');
  expect(screen.getByText('未装')).toBeTruthy();
});

test('language models come one at a time, and over mobile data only when that is allowed', async () => {
  // Replaced by the promise's own resolve when apply runs, so the test decides when the download
  // ends.
  let finish = (_: { version: string; size: number }) => {};
  const apply = vi.fn(
    () =>
      new Promise<{ version: string; size: number }>((resolve) => {
        finish = resolve;
      }),
  );
  const status = async () => ({ wifi: false, bucket: 0, models: installed });
  vi.mocked(modelUpdate).mockReturnValue({ status, apply });
  await open();
  const downloads = () => screen.getAllByRole('button', { name: /^下载/ });
  expect(downloads().every((each) => each.getAttribute('aria-disabled') === 'true')).toBe(true);
  await press('仍要用流量下载');
  await press('继续下载');
  await act(async () => void fireEvent.click(downloads()[0] as HTMLElement));
  expect(apply).toHaveBeenCalledWith(expect.objectContaining({ kind: 'intent' }));
  expect(screen.getByText(/^另一个模型正在下载/)).toBeTruthy();
  // The model on its way shows progress instead of a button, which leaves one.
  expect(downloads()).toHaveLength(1);

  // Set before the promise resolves, so that the reading after the installation finds the model.
  installed.intent = { version: '2', size: 7 * 1024 * 1024 };
  await act(async () => finish({ version: '2', size: 7 * 1024 * 1024 }));
  expect(screen.getByText('装好了。下次打开 App 生效。')).toBeTruthy();
});
