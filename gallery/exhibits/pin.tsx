import { useState } from 'react';
import { View } from 'react-native';
import { PinLockScreen } from '../../src/auth/PinLockScreen';
import { PinSetupSheet } from '../../src/auth/PinSetupSheet';
import { Button } from '../../src/ui/kit/Button';

export default function Pin() {
  const [open, setOpen] = useState(false);
  const [locked, setLocked] = useState(false);
  return (
    <>
      <Button label="PinSetupSheet" onPress={() => setOpen(true)} />
      <Button label="PinLockScreen" onPress={() => setLocked(true)} />
      {locked ? (
        <View style={{ height: 700 }}>
          <PinLockScreen onUnlocked={() => setLocked(false)} />
        </View>
      ) : null}
      <PinSetupSheet visible={open} onClose={() => setOpen(false)} />
    </>
  );
}
