/*
 * Loads a trained model into one ONNX session and gives back a function that runs it on numbers of
 * a given shape; the later calls share that session.
 */
import type * as Runtime from 'onnxruntime-common';
import type { Model } from './readText.ts';

/** A trained model, loaded into whichever build of the runtime serves here. */
export async function onnxModel(
  { InferenceSession, Tensor }: Pick<typeof Runtime, 'InferenceSession' | 'Tensor'>,
  content: Uint8Array,
): Promise<Model> {
  const session = await InferenceSession.create(content);
  // Only the first input and the first output are used.
  const [input = '', output = ''] = [session.inputNames[0], session.outputNames[0]];
  return async (numbers, arrangement) => {
    const answers = await session.run({ [input]: new Tensor('float32', numbers, arrangement) });
    const answer = answers[output];
    if (!answer) throw new Error('The model gave no answer');
    return { data: answer.data as Float32Array, dims: answer.dims };
  };
}
