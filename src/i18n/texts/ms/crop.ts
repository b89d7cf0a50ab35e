import { texts } from '../../dictionary';

/** Cropping an avatar. */
texts('ms.crop', {
  cancel: ['取消', 'Cancel'],
  title: ['调整头像', 'Adjust avatar'],
  processing: ['处理中…', 'Processing…'],
  useThis: ['用这张', 'Use this'],
  tip: ['拖动图片调整位置 · 双指缩放（1~3 倍）', 'Drag to reposition · pinch to zoom (1–3×)'],
  reset: ['复位', 'Reset'],
  unreadable: ['这张图打不开，换一张吧。', "This image can't be opened. Please pick another."],
  fail: [
    '这张图没处理成，再点一次「用这张」就行。',
    'Could not process this image. Tap “Use this” to try again.',
  ],
});
