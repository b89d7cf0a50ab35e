import { NativeModules } from 'react-native';

/** Finds the files of the installed language models. */
interface ModelAsset {
  ensureModel: () => Promise<string>;
  ensureIntent2B: () => Promise<string>;
  ensurePersona: () => Promise<string>;
}

async function pathFrom(operation: keyof ModelAsset, missing: string): Promise<string> {
  const native: Partial<ModelAsset> = NativeModules.ModelAsset ?? {};
  const ensure = native[operation];
  if (!ensure) throw new Error(missing);
  return ensure();
}

/** Where the small intent model lies. Fails like the other two when it can't be had. */
export const ensureModel = () =>
  pathFrom('ensureModel', '这个版本还没有"端侧模型"能力，请升级到最新版');

/** Where the large intent model lies. */
export const ensureIntent2BModel = () => pathFrom('ensureIntent2B', '这个版本还不支持 2B 模型');

/** Where the model lies that writes the mascot's replies. */
export const ensurePersonaModel = () => pathFrom('ensurePersona', '这个版本还不支持人格模型文件');
