import { createSetting } from '../core/store/setting';

const consent = createSetting<boolean>({
  key: 'tbk.ai.cloud',
  initial: true,
  parse: (stored) => stored !== '0',
  format: (on) => (on ? '1' : '0'),
});

/** Whether sentences, voice clips and photos may go to the server to be understood; true unless switched off. */
export const loadAiCloudConsent = consent.load;

export const saveAiCloudConsent = consent.set;
