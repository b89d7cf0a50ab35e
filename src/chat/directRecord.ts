import { useSyncExternalStore } from 'react';
import { createSetting } from '../core/store/setting';

const directRecord = createSetting<boolean>({
  key: 'tbk.chat.directrecord.v1',
  initial: false,
  parse: (stored) => stored === '1',
  format: (on) => (on ? '1' : '0'),
  onReadFailure: false,
});

/** Whether a typed request to record is stored without a tap on its card; false unless switched on. */
export const isDirectRecordOn = directRecord.load;

export const setDirectRecordOn = directRecord.set;

/** `isDirectRecordOn` for a screen, as it was last known. */
export const useDirectRecord = () => useSyncExternalStore(directRecord.subscribe, directRecord.get);
