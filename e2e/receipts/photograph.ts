/*
 * Turns the text of a slip into HTML and takes a picture of it. Each line becomes a row, the rows
 * go onto paper or a phone screen, and for paper the look sets the turn, light, folds and blur.
 * The given page loses its former content.
 */
import type { Page } from '@playwright/test';
import type { Slip } from './slips.ts';

/**
 * The ampersand goes first. The other way round, "<" would become "&lt;" and then "&amp;lt;", and
 * the slip would show the code instead of the sign.
 */
const escaped = (text: string) => text.replace(/&/g, '&amp;').replace(/</g, '&lt;');

/**
 * A marker counts only at the very start and with its space, so "92#汽油" stays an ordinary row.
 */
function rowOf(line: string): string {
  if (line === '---') return '<hr>';
  if (line.startsWith('# ')) return `<p class="middle">${escaped(line.slice(2))}</p>`;
  if (line.startsWith('! ')) return `<p class="middle large">${escaped(line.slice(2))}</p>`;
  // "毛肚 | 1 | 58.00" gives three spans, which the flex row spreads from the left edge to the
  // right. A line without a separator gives one span at the left.
  const parts = line.split(' | ').map((part) => `<span>${escaped(part)}</span>`);
  return `<p>${parts.join('')}</p>`;
}

const STYLE = `
  body { margin: 0; width: max-content; font-family: 'Noto Sans CJK SC', sans-serif; }
  p { display: flex; justify-content: space-between; margin: 0; gap: 12px; }
  .middle { justify-content: center; }
  hr { border: 0; border-top: 2px dashed #555; }
  .photo { padding: 90px 110px; background:
    repeating-linear-gradient(94deg, #8a6a4b 0 46px, #7d5f43 46px 49px, #937253 49px 97px); }
  .paper { width: 420px; padding: 30px 26px; color: #2b2b2e; font-size: 21px; line-height: 1.5;
    background: linear-gradient(115deg, #f4f2ec, #e3e0d8 45%, #f7f5f0 60%, #d9d6ce);
    box-shadow: 5px 9px 22px #0009; }
  .screen { width: 390px; padding: 20px 22px; color: #222; background: #fff; font-size: 15px;
    line-height: 2.3; }
  .large { font-size: 2.3em; font-weight: 600; line-height: 1.8; }
`;

/** Folds in the paper, and the grain of a cheap camera. */
const FILTERS = `<svg width="0" height="0" style="position: absolute">
  <filter id="folds"><feTurbulence baseFrequency="0.006 0.009" numOctaves="2" seed="4"/>
    <feDisplacementMap in="SourceGraphic" scale="26" xChannelSelector="R" yChannelSelector="G"/></filter>
  <filter id="grain"><feTurbulence baseFrequency="0.8" numOctaves="1" seed="9"/>
    <feColorMatrix values="0.2 0 0 0 0.4  0.2 0 0 0 0.4  0.2 0 0 0 0.4  0 0 0 0 0.25"/>
    <feBlend in2="SourceGraphic" mode="overlay"/></filter>
</svg>`;

/** Draws a slip as a phone's camera would see it lying on a table, and gives the picture as a JPEG. */
export async function photograph(page: Page, { text, look, isScreen }: Slip): Promise<Buffer> {
  const { tilt = 0, slant = 0, light = 1, crumpled, blurred } = look;
  const rows = text.split('\n').map(rowOf).join('');
  // The slant tips the paper fully one way and half as much the other: 10 gives 10 degrees around
  // the horizontal axis and 5 around the vertical.
  const turned = `perspective(1400px) rotateX(${slant}deg) rotateY(${slant / 2}deg) rotate(${tilt}deg)`;
  const seen = `brightness(${light}) ${blurred ? 'blur(1px)' : ''} url(#grain)`;
  // Folds and turn touch the paper alone, while light, blur and grain cover the table as well.
  const paper = `<div class="paper" style="transform: ${turned}; ${crumpled ? 'filter: url(#folds)' : ''}">${rows}</div>`;
  await page.setContent(
    `<style>${STYLE}</style>${FILTERS}` +
      (isScreen
        ? `<div id="picture" class="screen">${rows}</div>`
        : `<div id="picture" class="photo" style="filter: ${seen}">${paper}</div>`),
  );
  // Only the framed element is captured, not the page around it.
  return page.locator('#picture').screenshot({ type: 'jpeg', quality: 70 });
}
