/*
 * Shows the current page of the shell and moves between pages: the old one fades out while
 * `nextPage` is set, and the new one fades and slides in once `page` has changed. The script of
 * the next page is already fetched during the fade. `PageArea` holds what outlasts a single page,
 * namely the calls and the scroll places, while `OnePage` is mounted anew for each page and loads,
 * feeds and draws it.
 */
import { useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { Easing, StyleSheet, View } from 'react-native';
import { useShallow } from 'zustand/react/shallow';
import type { PageName } from '../../core/places';
import { useT } from '../../i18n/i18n';
import { GlideView, useGlide } from '../../ui/kit/glide';
import { useVisit } from '../../ui/kit/layerFocus';
import { Failure } from '../../ui/page/Failure';
import { PagePlace } from '../../ui/page/pagePlace';
import { ANIM_ON, EASE, PAGE_IN } from '../../ui/theme/motion';
import { createPageCalls, pageValues } from '../pages/pageProps';
import { PAGES } from '../pages/registry';
import { PAGE_OUT_MS } from '../shell/navigation';
import { useShell, useShellState } from '../shell/ShellContext';
import type { ShellState } from '../shell/shell';
import { type Load, useScript } from '../shell/useScript';

/**
 * The length is the navigation's own constant; a number written here could drift away from it.
 */
const LEAVE = { duration: PAGE_OUT_MS, easing: Easing.in(Easing.quad) };
const ENTER = { duration: PAGE_IN.duration, easing: EASE };
const ENTER_BACK = { duration: 160, easing: EASE };

/**
 * The spoken name of each page. As a full Record it fails the type check when a page name is added
 * without a label.
 */
const NAMES: Record<PageName, string> = {
  home: 'nav.today',
  records: 'nav.records',
  add: 'nav.add',
  remind: 'nav.remind',
  stats: 'nav.stats',
  family: 'nav.family',
  group: 'nav.group',
  mine: 'nav.more',
};

/** Shows one page at a time; it fades out before the next one comes in. */
export function PageArea() {
  const shell = useShell();
  // Made once, so that the pages get the same functions at each render.
  const [calls] = useState(() => createPageCalls(shell));
  // Lives as long as the area, and so remembers places of pages that are unmounted. Changing it
  // draws nothing anew.
  const [places] = useState(() => new Map<PageName, { y: number }>());
  const page = useShellState((state) => state.page);
  const nextPage = useShellState((state) => state.nextPage);
  const mode = useShellState((state) => state.mode);
  const isBack = useShellState((state) => state.pageDirection === 'back');
  // A tab keeps the focus, as the next one is looked for beside it; the drawer is gone.
  const place = useVisit(mode === 'simple' ? page : null);
  const t = useT();
  const opacity = useGlide('opacity', 1);
  const offset = useGlide('translateY', 0);

  // This effect has to stand before the one that calls `enter`: when both run in one commit, this
  // one starts the fade to 1 and `enter` then restarts it from 0. If `nextPage` is cleared without
  // a change of page, this alone brings the old page back. It also does so when `ANIM_ON` is
  // false, as `enter` then does nothing.
  useLayoutEffect(() => {
    if (nextPage) {
      opacity.move(0, LEAVE);
      // Its script comes while this page goes; a failure shows when the page is there.
      PAGES[nextPage]().catch(() => {});
    } else {
      opacity.move(1, ENTER);
    }
  }, [nextPage, opacity]);

  // An effect event reads the latest `isBack` without making it a dependency, so a change of
  // direction alone does not replay the entrance. Going back, the page comes down from above;
  // otherwise it rises from below.
  const enter = useEffectEvent(() => {
    if (!ANIM_ON) return;
    const motion = isBack ? ENTER_BACK : ENTER;
    opacity.put(0);
    offset.put(isBack ? -PAGE_IN.rise : PAGE_IN.rise);
    opacity.move(1, motion);
    offset.move(0, motion);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them brings another page
  useLayoutEffect(() => enter(), [page, mode]);

  // The key mounts `OnePage` afresh for each page, so that its place and its failure never carry
  // over from the page before.
  return (
    <GlideView glide={opacity} style={styles.fill}>
      <GlideView glide={offset} style={styles.fill}>
        <View
          ref={place}
          role="region"
          aria-label={t(NAMES[page])}
          tabIndex={-1}
          style={styles.page}
        >
          {/* The registry has checked that the page takes what is put together for it. */}
          <OnePage
            key={page}
            page={page}
            load={PAGES[page] as Load<object>}
            calls={calls[page]}
            places={places}
            isBack={isBack}
          />
        </View>
      </GlideView>
    </GlideView>
  );
}

interface OnePageProps {
  page: PageName;
  load: Load<object>;
  calls: object;
  /** How far down each page was left. */
  places: Map<PageName, { y: number }>;
  isBack: boolean;
}

/**
 * Loads the script of one page and draws it with its calls and the values it takes from the shell.
 * Until the script is there it draws nothing; after a failure it offers to try again.
 */
function OnePage({ page, load, calls, places, isBack }: OnePageProps) {
  const t = useT();
  // Only a way back restores the place: a page left at 340 starts there again, but at 0 when it is
  // opened anew. The page gets this very object, so what is written to its `y` is in the map
  // without a render.
  const [place] = useState(() => ({ y: (isBack && places.get(page)?.y) || 0 }));
  // `void` hides the map that `set` returns, since an effect may only return a cleanup function.
  useEffect(() => void places.set(page, place), [places, page, place]);
  const [failed, setFailed] = useState(false);
  // The selector may build a new object each time it is called. Compared by identity, that would
  // count as a change at each update of the store; the shallow comparison looks at its fields.
  const values = useShellState(useShallow(pageValues[page] as (state: ShellState) => object));
  // After a failure the script is no longer asked for, until the retry sets `failed` back to
  // false.
  const Page = useScript(load, !failed, () => setFailed(true));
  if (failed) {
    return (
      <View style={styles.failed}>
        <Failure text={t('home.frame.notOpened')} onRetry={() => setFailed(false)} />
      </View>
    );
  }
  // The values are spread last, so one would win over a call of the same name.
  return (
    Page && (
      <PagePlace value={place}>
        <Page {...calls} {...values} />
      </PagePlace>
    )
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  page: { flex: 1, outlineWidth: 0 },
  failed: { padding: 16 },
});
