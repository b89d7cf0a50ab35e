import { View } from 'react-native';
import type { Entry } from '../i18n/dictionary';
import { fill, textOf, useT } from '../i18n/i18n';
import { EmptyState } from '../ui/kit/EmptyState';
import { Sheet } from '../ui/kit/Sheet';
import { useShell, useShellState } from './shell/ShellContext';

/** Stands in for a page that isn't built yet: says so and leads back. */
export function PageToCome({ name }: { name: Entry }) {
  const { navigation } = useShell();
  const atHome = useShellState((state) => state.page === 'home');
  return (
    <View style={{ flex: 1, justifyContent: 'center' }}>
      <Notice name={name} onBack={atHome ? navigation.goSay : navigation.stepBack} />
    </View>
  );
}

/** Stands in for a sheet that isn't built yet. */
export function SheetToCome({ name, sheet }: { name: Entry; sheet: string }) {
  const { navigation } = useShell();
  const visible = useShellState((state) => state.openSheet?.key === sheet);
  // The title follows the language.
  useT();
  return (
    <Sheet visible={visible} title={textOf(name)} onClose={navigation.closeSheet}>
      <Notice name={name} onBack={navigation.closeSheet} />
    </Sheet>
  );
}

function Notice({ name, onBack }: { name: Entry; onBack: () => void }) {
  const t = useT();
  return (
    <EmptyState
      inline
      pose="attend"
      title={fill(t('home.frame.toCome'), { name: textOf(name) })}
      body={t('home.frame.toComeSub')}
      actionLabel={t('home.frame.back')}
      onAction={onBack}
    />
  );
}
