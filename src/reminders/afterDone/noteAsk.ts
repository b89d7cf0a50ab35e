import { createSetting } from '../../core/store/setting';

/** Whether the user is asked, once something is done, to keep a note of it. */
const noteAsk = createSetting({
  key: 'tbk.rem.noteask.v1',
  initial: true,
  parse: (stored) => stored !== '0',
  format: (on) => (on ? '1' : '0'),
  onReadFailure: true,
});

export const isNoteAskOn = noteAsk.load;
export const setNoteAskOn = noteAsk.set;
