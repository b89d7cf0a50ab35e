import { texts } from '../../dictionary';

/** The text recognition model, on the models sheet. */
texts('ms.ocr', {
  title: ['识字模型 · 拍照认票', 'Text model · read receipts'],
  shortBlurb: ['拍小票时临时装，用完可删', 'Installed just for receipts; delete after use'],
  installed: [
    '装好了，这下拍照能先在本机认字。',
    'Installed — photos are now read on this phone first.',
  ],
  oldVersion: [
    '这一版已经把识字模型打在包里，不用下载。',
    'This build already includes the text model — no download needed.',
  ],
});
