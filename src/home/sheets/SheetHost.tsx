import { useState } from 'react';
import { useShallow } from 'zustand/react/shallow';
import type { SheetKey } from '../../core/places';
import { useT } from '../../i18n/i18n';
import { useBackLayer } from '../../ui/kit/backLayers';
import { useShell, useShellState } from '../shell/ShellContext';
import type { ShellState } from '../shell/shell';
import { type Load, useScript } from '../shell/useScript';
import { SHEETS } from './registry';
import { createOwnCalls, createSheetCalls, ownValues } from './sheetProps';

const keys = Object.keys(SHEETS) as SheetKey[];
const OWN_VALUES: Partial<Record<SheetKey, (state: ShellState) => object>> = ownValues;

/** Holds every sheet that has been opened; a sheet stays, hidden, for as long as the shell. */
export function SheetHost() {
  const shell = useShell();
  const [calls] = useState(() => ({
    base: createSheetCalls(shell),
    own: createOwnCalls(shell) as Partial<Record<SheetKey, object>>,
  }));
  const open = useShellState((state) => state.openSheet?.key);
  const [opened, setOpened] = useState<readonly SheetKey[]>([]);
  if (open && !opened.includes(open)) setOpened([...opened, open]);

  return keys
    .filter((key) => opened.includes(key))
    .map((key) => (
      // The registry has checked that the sheet takes what is put together for its key.
      <OneSheet
        key={key}
        sheet={key}
        load={SHEETS[key] as Load<object>}
        calls={{ ...calls.base, ...calls.own[key] }}
      />
    ));
}

interface OneSheetProps {
  sheet: SheetKey;
  load: Load<object>;
  calls: object;
}

function OneSheet({ sheet, load, calls }: OneSheetProps) {
  const t = useT();
  const { layers, navigation } = useShell();
  const open = useShellState((state) => (state.openSheet?.key === sheet ? state.openSheet : null));
  const visible = open !== null;
  const values = useShellState(
    useShallow((state) => ({
      visible,
      aiCloudOn: state.aiCloudOn,
      intimacyScore: 0,
      ...OWN_VALUES[sheet]?.(state),
    })),
  );
  const Sheet = useScript(load, visible, () => {
    navigation.closeSheet();
    layers.showHomeToast(t('home.frame.notOpenedToast'));
  });
  // Until the sheet is there, a back press gives up on it.
  useBackLayer(visible && !Sheet ? navigation.closeSheet : null);
  return Sheet && <Sheet {...calls} {...values} {...open?.params} />;
}
