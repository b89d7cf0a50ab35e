/*
 * Lays out the records screen in one of two frames, a page that fills its parent or a sheet over
 * the app, around one shared body. Everything renders beneath ScreenProvider, so the parts get the
 * store, the reads and the writes from context and few props are passed down. Answers stands
 * before the list, while ListHead is handed to the list as its head. The mode also decides the
 * list's bottom padding and whether the batch actions appear as a bar over the list or a dock at
 * the foot.
 */
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { HomeSummary } from '../../../contract/ledger';
import { useT } from '../../i18n/i18n';
import { Growing } from '../../ui/kit/Growing';
import { Sheet } from '../../ui/kit/Sheet';
import { themedStyles } from '../../ui/theme/tokens';
import { BatchBar } from './batch/BatchBar';
import { BatchDock } from './batch/BatchDock';
import { RecordPage } from './detail/RecordPage';
import { CategoryBar } from './filtering/CategoryBar';
import { FilterPanel } from './filtering/FilterPanel';
import { SearchBar } from './filtering/SearchBar';
import { TopicChip } from './filtering/TopicChip';
import { LearnQuestion } from './learning/LearnQuestion';
import { LoadError, NoRecords } from './list/ListState';
import { QueuedBox } from './list/QueuedBox';
import { RecordList } from './list/RecordList';
import { IntegrityLine } from './month/IntegrityLine';
import { MonthHero } from './month/MonthHero';
import { OverflowMenu } from './OverflowMenu';
import { PageHead } from './PageHead';
import { RowMenu } from './RowMenu';
import { type ScreenProps, ScreenProvider } from './ScreenProvider';
import { useLedger, useScreenState } from './useScreen';

interface RecordsSheetProps extends ScreenProps {
  /**
   * Serves as the back action of the head in page mode and as the sheet's close otherwise.
   */
  onClose: () => void;
  /** A sheet over the app, or a page that fills its parent. */
  mode?: 'sheet' | 'page';
  /**
   * Reaches only MonthHero, as onOpenBudget does, so both have an effect in page mode alone.
   */
  month?: HomeSummary['month'] | null;
  onOpenBudget?: () => void;
  onOpenMore?: () => void;
}

/** The one screen that lists the entries of the ledger, as a page of the home or as a sheet. */
export function RecordsSheet(props: RecordsSheetProps) {
  // The default applies to this local name only. ListHead gets the props as passed, where mode may
  // be undefined; it compares with 'page', so an omitted mode still counts as a sheet.
  const { visible, onClose, mode = 'sheet' } = props;
  const t = useT();
  const { bottom } = useSafeAreaInsets();
  // These elements are created here but render inside ScreenProvider, which is what lets them use
  // its context; this component itself stands outside it. In a sheet a bottom inset of 34 gives a
  // padding of 58, while a page uses a fixed 96.
  const list = (
    <>
      <Answers mode={mode} />
      <RecordList
        head={<ListHead {...props} />}
        contentStyle={[styles.content, { paddingBottom: mode === 'page' ? 96 : bottom + 24 }]}
      />
      {mode === 'page' && <BatchDock />}
      <FilterPanel />
      <RowMenu />
      <RecordPage />
      <OverflowMenu onOpenMore={props.onOpenMore} />
    </>
  );
  // In page mode nothing here hides the view: visible goes to the provider, and only the sheet
  // takes it as well.
  return (
    <ScreenProvider {...props}>
      {mode === 'page' ? (
        <View style={styles.page}>
          <PageHead onBack={onClose} />
          {list}
        </View>
      ) : (
        <Sheet title={t('rec.title')} visible={visible} onClose={onClose} ownScroll>
          {list}
        </Sheet>
      )}
    </ScreenProvider>
  );
}

/** The search, what came of the last action or load and what can be done now; in view wherever the list is scrolled to. */
function Answers({ mode }: Pick<RecordsSheetProps, 'mode'>) {
  // An error wins over a tip. With neither, note is undefined and no text is rendered.
  const { error, tip } = useLedger().writes;
  const note = error || tip?.text;
  const searchOpen = useScreenState((state) => state.searchOpen);
  // BatchBar is left out on a page because BatchDock shows the same batch state there.
  return (
    <View style={styles.answers}>
      <Growing>{searchOpen && <SearchBar />}</Growing>
      {note && (
        <Text accessibilityLiveRegion="polite" style={styles.note}>
          {note}
        </Text>
      )}
      <LearnQuestion />
      {mode !== 'page' && <BatchBar />}
      <LoadError />
    </View>
  );
}

/** What stands over the entries: figures and filters. */
function ListHead({ mode, month, onOpenBudget }: RecordsSheetProps) {
  return (
    <View style={styles.head}>
      {mode === 'page' && <MonthHero month={month} onOpenBudget={onOpenBudget} />}
      <TopicChip />
      <IntegrityLine />
      <CategoryBar />
      <QueuedBox />
      <NoRecords />
    </View>
  );
}

const styles = themedStyles((t) => ({
  page: { flex: 1 },
  content: {
    width: '100%',
    maxWidth: t.layout.maxWidth,
    alignSelf: 'center',
    paddingHorizontal: t.space.lg,
    paddingTop: t.space.md,
  },
  answers: {
    width: '100%',
    maxWidth: t.layout.maxWidth,
    alignSelf: 'center',
    paddingHorizontal: t.space.lg,
  },
  head: { gap: t.space.md },
  note: { paddingBottom: 6, fontSize: t.font.base, lineHeight: 18, color: t.textSub },
}));
