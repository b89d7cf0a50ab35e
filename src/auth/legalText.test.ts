import { expect, test } from 'vitest';
import type { LegalNode } from '../../contract/people';
import { paragraphsOf, versionLabel } from './legalText';

const words = (text: string): LegalNode => ({ type: 'text', text });
const element = (name: string, children: LegalNode[], style?: string): LegalNode => ({
  name,
  children,
  ...(style && { attrs: { style } }),
});
const br = element('br', []);

test.each([
  ['no text', undefined, []],
  ['a heading', [element('h2', [words('一')])], ['# 一']],
  ['a bold paragraph', [element('p', [words('一')], 'color:red; font-weight : 600')], ['# 一']],
  ['a large paragraph', [element('p', [words('一')], 'font-size:34rpx')], ['# 一']],
  ['a plain paragraph', [element('p', [words('一')], 'font-weight:400;font-size:30rpx')], ['一']],
  ['a list entry', [element('li', [words('一')], 'font-weight:bold')], ['# · 一']],
  [
    'blocks in containers',
    [element('div', [element('ul', [element('li', [words('一')])])])],
    ['· 一'],
  ],
  ['a block in a block', [element('p', [words('一'), element('p', [words('二')])])], ['一二']],
  [
    'line breaks',
    [element('p', [br, words('一 '), br, words(' '), br, words('二'), br])],
    ['一\n二'],
  ],
  ['what stands outside of blocks', [words('一'), br, element('span', [words('二')])], []],
  ['an empty block', [element('p', [words('  '), br])], []],
])('%s', (_name, nodes, expected) => {
  expect(paragraphsOf(nodes).map(({ text, heading }) => (heading ? `# ${text}` : text))).toEqual(
    expected,
  );
});

test('a version gets its "v" unless it has one', () => {
  expect(['1.2', 'v1.2', 'V3', '', null].map(versionLabel)).toEqual([
    'v1.2',
    'v1.2',
    'V3',
    '—',
    '—',
  ]);
});
