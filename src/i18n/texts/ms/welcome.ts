import { texts } from '../../dictionary';

/** The welcome guide. */
texts('ms.welcome', {
  skipA11y: ['跳过引导', 'Skip the guide'],
  capsTitle: ['它已经会做的事', 'What it can already do'],
  capsBody: [
    '想到哪件，直接说；不用先找功能。',
    'Whatever comes to mind, just say it; no need to find the feature first.',
  ],
  start: ['开始记账', 'Start recording'],
  back: ['回到上一页', 'Back to the last page'],
  sayLabel: ['你说', 'You say'],
  capsLink: ['看看它已经会什么', 'See what it can already do'],
});
