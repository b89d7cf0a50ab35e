/*
 * Reads one legal document and shows grey bars while it waits, a retry button if the read failed,
 * or the text itself. The text is cut into paragraphs, and the position of each one ties its entry
 * in the contents list to the heading on the screen. Picking an entry closes the list, waits a
 * moment, then measures the heading and scrolls the surrounding sheet to it. That scroll view
 * belongs to the caller and comes in as a ref.
 */
import { type RefObject, useEffect, useRef, useState } from 'react';
import { type ScrollView, Text, View } from 'react-native';
import type { LegalDoc, LegalKey } from '../../contract/people';
import { useRead } from '../core/net/useRead';
import { fill, useLocale, useT } from '../i18n/i18n';
import { Button } from '../ui/kit/Button';
import { Icon } from '../ui/kit/Icon';
import { PressableScale } from '../ui/kit/PressableScale';
import { useTheme } from '../ui/theme/ThemeProvider';
import { themedStyles, tokens } from '../ui/theme/tokens';
import { paragraphsOf, versionLabel } from './legalText';
import { fetchLegalDoc } from './service';

/** The text needs a moment to move up where the closed contents list was. */
const SETTLE_MS = 80;

interface Props {
  docKey: LegalKey;
  /** The scroll view around the body; without it the contents list leads nowhere. */
  scrollRef?: RefObject<ScrollView | null>;
}

/** The text of a legal document, read from the server at each opening. */
export function LegalDocBody({ docKey, scrollRef }: Props) {
  // The inputs string differs as soon as the document or the locale does, so no two combinations
  // share one.
  const { data, error, reload } = useRead(() => fetchLegalDoc(docKey), {
    inputs: `${docKey} ${useLocale()}`,
  });
  // Data is looked at before the error, so a text that is at hand stays on show even if an error
  // is set as well.
  if (data) return <Document doc={data} scrollRef={scrollRef} />;
  return error ? <Failure onRetry={reload} /> : <Skeleton />;
}

function Skeleton() {
  return (
    <View style={styles.skeleton}>
      <View style={[styles.bar, styles.titleBar]} />
      <View style={styles.bar} />
      <View style={[styles.bar, styles.shortBar]} />
    </View>
  );
}

function Failure({ onRetry }: { onRetry: () => void }) {
  const t = useT();
  return (
    <View style={styles.failure}>
      <Text style={styles.failureTitle}>{t('ms.legal.loadFailed')}</Text>
      <Text style={styles.failureText}>{t('ms.legal.errSub')}</Text>
      <Button label={t('ms.legal.retry')} variant="secondary" onPress={onRetry} />
    </View>
  );
}

/**
 * Mounted only once there is a document, so the code below needs no case for a missing one.
 */
function Document({ doc, scrollRef }: { doc: LegalDoc; scrollRef: Props['scrollRef'] }) {
  const t = useT();
  // The heading views by the position of their paragraph, filled by the ref callbacks below and
  // read when a jump is due. A ref is enough, as nothing drawn depends on it.
  const headings = useRef(new Map<number, Text>());
  // The timer of the jump that is still waiting, if there is one.
  const jump = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Closing the document within the waiting time must not leave a timer behind that scrolls a view
  // which is gone.
  useEffect(() => () => clearTimeout(jump.current), []);

  // Numbered before the headings are picked out, so that both lists speak of the same positions.
  // For heading, text, heading the contents list gets the entries 0 and 2, not 0 and 1.
  const paragraphs = paragraphsOf(doc.nodes).map((paragraph, at) => ({ ...paragraph, at }));

  function jumpTo(at: number) {
    // A second pick within the waiting time replaces the first, so only the last one scrolls.
    clearTimeout(jump.current);
    jump.current = setTimeout(() => {
      // Both refs are read when the timer fires and not at the press, so a view that has been
      // replaced in between is not used.
      const scroll = scrollRef?.current;
      const heading = headings.current.get(at);
      // Without a scroll view or a known heading the pick just closes the list.
      if (scroll && heading) scrollToView(scroll, heading);
    }, SETTLE_MS);
  }

  return (
    <View style={styles.document}>
      <Text style={styles.version}>
        {fill(t('ms.legal.versionBar'), {
          v: versionLabel(doc.version),
          d: doc.effective_date || '—',
        })}
      </Text>
      <Contents headings={paragraphs.filter(({ heading }) => heading)} onPick={jumpTo} />
      {paragraphs.map(({ text, heading, at }) =>
        heading ? (
          <Text
            key={at}
            accessibilityRole="header"
            ref={(view) => {
              // React also calls this with null when it lets go of a view, and on every render,
              // because the function is a new one each time. Skipping null keeps the map filled
              // with views only.
              if (view) headings.current.set(at, view);
            }}
            style={styles.heading}
          >
            {text}
          </Text>
        ) : (
          <Text key={at} style={styles.text}>
            {text}
          </Text>
        ),
      )}
      <Text style={styles.end}>{t('ms.legal.bodyBottom')}</Text>
    </View>
  );
}

/**
 * Measures the heading against the content of the scroll view rather than the window, so y does
 * not depend on how far the user has scrolled. A heading 640 below the top of the content gives y
 * 640, and scrolling there brings it to the upper edge, unless the content ends too soon.
 */
function scrollToView(scroll: ScrollView, view: Text) {
  // The types lack the view that holds what scrolls.
  const { getInnerViewRef } = scroll as unknown as { getInnerViewRef: () => View };
  view.measureLayout(getInnerViewRef(), (_x, y) => scroll.scrollTo({ y, animated: true }));
}

interface ContentsProps {
  headings: { text: string; at: number }[];
  /**
   * Gets the position among all paragraphs, not the row in the contents list.
   */
  onPick: (at: number) => void;
}

function Contents({ headings, onPick }: ContentsProps) {
  const t = useT();
  const { palette } = useTheme();
  const [open, setOpen] = useState(false);
  // Stands after the hooks, since React needs them to run in the same order on every render. A
  // document without headings gets no contents list at all.
  if (headings.length === 0) return null;
  return (
    <View style={styles.contents}>
      <PressableScale
        accessibilityState={{ expanded: open }}
        onPress={() => setOpen(!open)}
        style={styles.toggle}
      >
        <Text style={styles.toggleText}>{fill(t('ms.legal.toc'), { n: headings.length })}</Text>
        <Icon name="chevronDown" size={16} color={tokens.textMuted} style={open && styles.turned} />
      </PressableScale>
      {open && (
        <View style={styles.entries}>
          {headings.map(({ text, at }) => (
            <PressableScale
              key={at}
              accessibilityRole="link"
              onPress={() => {
                // Closing takes the entries out of the layout and moves all that follows upwards.
                // The jump that onPick starts measures only after its delay, and so finds the
                // heading at its new place.
                setOpen(false);
                onPick(at);
              }}
              style={styles.entry}
            >
              <Text style={[styles.entryText, { color: palette.primary }]}>{text}</Text>
            </PressableScale>
          ))}
        </View>
      )}
    </View>
  );
}

const styles = themedStyles((t) => ({
  skeleton: { gap: t.space.md, paddingVertical: t.space.sm },
  bar: { height: 14, borderRadius: 7, backgroundColor: t.skeleton },
  titleBar: { width: '50%', height: 20, borderRadius: 10 },
  shortBar: { width: '70%' },
  failure: { alignItems: 'center', gap: t.space.sm, paddingVertical: t.space.xl * 2 },
  failureTitle: {
    fontSize: t.font.md,
    fontWeight: t.weight.medium,
    textAlign: 'center',
    color: t.text,
  },
  failureText: {
    marginBottom: t.space.sm,
    fontSize: t.font.base,
    textAlign: 'center',
    color: t.textSub,
  },
  document: { gap: t.space.md },
  version: { fontSize: t.font.sm, color: t.textSub },
  contents: {
    borderRadius: 12,
    borderWidth: 1,
    borderColor: t.paper.cardBorder,
    backgroundColor: t.card,
  },
  toggle: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 44,
    paddingHorizontal: t.space.lg,
  },
  toggleText: { fontSize: t.font.md, fontWeight: t.weight.medium, color: t.text },
  turned: { transform: [{ rotate: '180deg' }] },
  entries: { paddingBottom: t.space.sm },
  entry: { minHeight: 40, justifyContent: 'center', paddingHorizontal: t.space.lg },
  entryText: { fontSize: t.font.md, lineHeight: 22 },
  heading: {
    paddingTop: t.space.md,
    fontSize: t.font.lg,
    lineHeight: 26,
    fontWeight: t.weight.semibold,
    color: t.text,
  },
  text: { fontSize: t.font.md, lineHeight: 25, color: t.text },
  end: {
    marginTop: t.space.md,
    fontSize: t.font.sm,
    textAlign: 'center',
    color: t.textSub,
  },
}));
