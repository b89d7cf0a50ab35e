import { View } from 'react-native';
import { ResultLayer } from '../result/ResultLayer';
import { useShell, useShellState } from '../shell/ShellContext';
import { HintArea } from './HintArea';
import { Orb } from './Orb';

/** The home page of the simple mode: the orb, and under it hints or the answer to what was said. */
export function TalkPage() {
  const { layers, store } = useShell();
  const listening = useShellState((state) => state.listening);
  const resultOpen = useShellState((state) => state.resultOpen);
  const docked = useShellState(
    ({ dockOpen, dockPull, pickerOpen }) => dockOpen || dockPull !== null || pickerOpen,
  );

  function swipe(direction: 'up' | 'right' | 'left') {
    if (direction === 'left') layers.openDock();
    else if (direction === 'right') layers.openPicker();
    else store.setState({ statusLine: null });
  }

  return (
    <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center' }}>
      <Orb
        state={listening ? 'attend' : resultOpen ? 'happy' : 'normal'}
        listening={listening}
        docked={docked}
        compact={resultOpen}
        onTalkStart={() => {}}
        onTalkEnd={() => {}}
        onTalkCancel={() => {}}
        onSwipe={swipe}
        onDragLeft={layers.dragDock}
        onDragLeftEnd={layers.endDockDrag}
      />
      {resultOpen ? <ResultLayer /> : <HintArea />}
    </View>
  );
}
