import { decodeHTML } from 'entities';
import { parseFeed } from 'feedsmith';
import type { DigestItem } from '../../contract/assistant.ts';
import { Refusal } from '../http/refusal.ts';
import type { Settings } from '../settings.ts';
import { wallTime } from '../values/clock.ts';
import { createSources } from './sources.ts';

interface Dated extends DigestItem {
  /** In ms; not a number for an article without a date. */
  at: number;
}

const LONGEST_SUMMARY = 160;
const DAY_MS = 86_400_000;

interface Entry {
  url: string | undefined;
  title: string | undefined;
  /** May be HTML, as the title. */
  summary: string | undefined;
  date: string | undefined;
}

function entriesIn({ format, feed }: ReturnType<typeof parseFeed<string>>): Entry[] {
  switch (format) {
    case 'json':
      return (feed.items ?? []).map(({ url, title, summary, content_text, date_published }) => ({
        url,
        title,
        summary: summary ?? content_text,
        date: date_published,
      }));
    case 'atom':
      return (feed.entries ?? []).map(({ title, links = [], summary, content, ...entry }) => ({
        url: (links.find(({ rel = 'alternate' }) => rel === 'alternate') ?? links[0])?.href,
        title: title?.value,
        summary: summary?.value ?? content?.value,
        date: entry.published ?? entry.updated,
      }));
    case 'rdf':
      return (feed.items ?? []).map(({ link, title, description, dc }) => ({
        url: link,
        title,
        summary: description,
        date: dc?.dates?.[0],
      }));
    default:
      return (feed.items ?? []).map(({ link, title, description, pubDate }) => ({
        url: link,
        title,
        summary: description,
        date: pubDate,
      }));
  }
}

/** The articles of a feed, be it RSS, RDF, Atom or JSON, that can be opened in a browser. */
export function articlesIn(text: string): Dated[] {
  const parsed = parseFeed(text);
  const { title } = parsed.feed;
  const source = plain(typeof title === 'object' ? title.value : title);
  return entriesIn(parsed)
    .map(({ url = '', title, summary, date = '' }) => ({
      url,
      title: plain(title),
      summary: short(plain(summary)),
      source,
      at: Date.parse(date),
    }))
    .filter(({ url, title }) => title && /^https?:$/.test(URL.parse(url)?.protocol ?? ''));
}

const plain = (html = '') =>
  decodeHTML(html.replace(/<[^<>]*>/g, ' '))
    .replace(/\s+/g, ' ')
    .trim();

const short = (text: string) =>
  text.length > LONGEST_SUMMARY ? `${text.slice(0, LONGEST_SUMMARY).trimEnd()}…` : text;

/** News of a topic, from the sources that the host has named for it. */
export function createNews({ news }: Settings) {
  const read = createSources(articlesIn);
  const sourcesOf = (topic: string) => (topic === 'tech' || topic === 'finance' ? news[topic] : []);

  return {
    /** The latest articles, those of sources that fail left out; an unknown topic has none. */
    async digest(
      { topic, days = 3, limit = 5 }: { topic: string; days?: number; limit?: number },
      onFailure: (error: unknown) => void,
    ) {
      const since = Date.now() - days * DAY_MS;
      const readings = sourcesOf(topic).map((url) =>
        read(url).catch((error) => {
          onFailure(error);
          return [];
        }),
      );
      const articles = (await Promise.all(readings))
        .flat()
        .filter(({ at }) => !(at < since))
        .sort((a, b) => (b.at || 0) - (a.at || 0));
      const byUrl = new Map(articles.map(({ at: _, ...article }) => [article.url, article]));
      return { items: [...byUrl.values()].slice(0, limit), as_of: wallTime().slice(0, 16) };
    },

    /** Looks whether any source of a topic can be read; refuses when none can. */
    async request(topic: string) {
      const sources = sourcesOf(topic);
      if (sources.length === 0) throw new Refusal(404, '这里还没有接上新闻来源');
      try {
        await Promise.any(sources.map(read));
      } catch {
        throw new Refusal(404, '新闻来源这会儿没有回应，过一会儿再问我');
      }
      return { status: 'ready' };
    },
  };
}
