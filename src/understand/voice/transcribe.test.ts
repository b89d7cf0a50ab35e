import { beforeEach, expect, test, vi } from 'vitest';
import { speechToolkit } from '../../platform/speechToolkit';

vi.mock('../../platform/speechToolkit');

const transcribe = vi.fn(async (path: string) => ({ text: ` ${path} ` }));
const createRecognizer = vi.fn(async () => ({ transcribe }));
const convertToWav = vi.fn(async () => {});

beforeEach(() => {
  vi.resetModules();
  vi.clearAllMocks();
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.mocked(speechToolkit).mockReturnValue({ createRecognizer, convertToWav });
});

test('recordings of the app are read as they are, others as WAV, all by one recogniser', async () => {
  const { transcribeOnDevice } = await import('./transcribe');
  const paths = ['/a/voice_17.WAV', '/a.b/note.m4a', '/a.b/clip', '/a/voice_.wav'];
  expect(await Promise.all(paths.map(transcribeOnDevice))).toEqual([
    '/a/voice_17.WAV',
    '/a.b/note.16k.wav',
    '/a.b/clip.16k.wav',
    '/a/voice_.16k.wav',
  ]);
  expect(createRecognizer).toHaveBeenCalledTimes(1);
});

test('whatever goes wrong gives nothing, and an engine that did not start gets another chance', async () => {
  const { transcribeOnDevice } = await import('./transcribe');
  createRecognizer.mockRejectedValueOnce(new Error('no memory'));
  expect(await transcribeOnDevice('voice_1.wav')).toBeNull();
  transcribe.mockResolvedValueOnce({ text: ' \n' });
  expect(await transcribeOnDevice('voice_1.wav')).toBeNull();
  transcribe.mockRejectedValueOnce(new Error('broken file'));
  expect(await transcribeOnDevice('voice_1.wav')).toBeNull();
  vi.mocked(speechToolkit).mockReturnValue(null);
  expect(await transcribeOnDevice('voice_1.wav')).toBeNull();
  expect(createRecognizer).toHaveBeenCalledTimes(2);
});
