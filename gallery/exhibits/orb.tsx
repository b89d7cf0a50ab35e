import { useState } from 'react';
import { Text } from 'react-native';
import { Orb } from '../../src/home/talk/Orb';
import { Chip } from '../../src/ui/kit/Chip';
import { tokens } from '../../src/ui/theme/tokens';

export default function OrbExhibit() {
  const [listening, setListening] = useState(false);
  const [docked, setDocked] = useState(false);
  const [compact, setCompact] = useState(false);
  const [last, setLast] = useState('');
  return (
    <>
      <Chip label="compact" on={compact} onPress={() => setCompact(!compact)} />
      <Chip label="docked" on={docked} onPress={() => setDocked(!docked)} />
      <Text style={{ color: tokens.text }}>{last}</Text>
      <Orb
        state={listening ? 'attend' : 'normal'}
        listening={listening}
        docked={docked}
        compact={compact}
        onTalkStart={() => setListening(true)}
        onTalkEnd={() => setListening(false)}
        onTalkCancel={() => setListening(false)}
        onSwipe={setLast}
        onDragLeft={(dx) => setLast(`drag ${Math.round(dx)}`)}
        onDragLeftEnd={(dx) => setLast(`end ${Math.round(dx)}`)}
      />
    </>
  );
}
