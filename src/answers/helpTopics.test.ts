import { expect, test } from 'vitest';
import { HELP_TOPICS } from '../../server/understanding/readers/helpTopics.ts';
import '../i18n/allTexts.ts';
import { dictionary } from '../i18n/dictionary';

/** What stands in quotes after a word like 打开 or "tap"; other quotes are things to say. */
const PRESSED = /(?:打开|展开|点|在|里的)「(.+?)」|(?:tap|turn on|choose) “(.+?)”/gi;

test('what help tells people to open and press stands on the screens under that name', () => {
  const texts = [...dictionary.values()].map((text) =>
    text.map((words) => words.replace(/ ›$/, '')),
  );
  const named = HELP_TOPICS.flatMap(({ zh, en }) =>
    [zh, en].flatMap(({ steps }, language) =>
      [...steps.join('\n').matchAll(PRESSED)].map(([, zhName, enName]) => ({
        name: zhName ?? enName,
        language,
      })),
    ),
  );
  expect(named.length).toBeGreaterThan(40);
  const missing = named.filter(
    ({ name, language }) => !texts.some((text) => text[language] === name),
  );
  // The folder of the phone where downloads lie.
  expect(missing).toEqual([{ name: '下载', language: 0 }]);
});
