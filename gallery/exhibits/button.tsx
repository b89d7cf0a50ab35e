/*
 * Shows the buttons in every listed variant and size, with loading and disabled ones beside them,
 * and then full-width ones. Each variant has 3 sizes and 2 states, so 4 variants make 20 small
 * samples. Pressing a sized one names its variant and size in a toast.
 */
import { View } from 'react-native';
import { BigBtn } from '../../src/ui/kit/BigBtn';
import { Button, type ButtonProps } from '../../src/ui/kit/Button';
import { toast } from '../../src/ui/kit/toast';
import { Case } from '../Case';

/**
 * The props are optional, so NonNullable takes undefined out of their types. A misspelt variant
 * fails the type check, but a newly added one has to be entered here by hand.
 */
const VARIANTS: NonNullable<ButtonProps['variant']>[] = ['primary', 'secondary', 'ghost', 'danger'];
const SIZES: NonNullable<ButtonProps['size']>[] = ['sm', 'md', 'lg'];

export default function ButtonExhibit() {
  return (
    <>
      {VARIANTS.map((variant) => (
        <Case key={variant} name={variant}>
          <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 }}>
            {SIZES.map((size) => (
              <Button
                key={size}
                label="记一笔"
                size={size}
                variant={variant}
                onPress={() => toast(`${variant} ${size}`)}
              />
            ))}
            <Button label="记一笔" loading size="sm" variant={variant} />
            <Button label="记一笔" disabled size="sm" variant={variant} />
          </View>
        </Case>
      ))}
      <Case name="block">
        <BigBtn label="保存 Save" onPress={() => toast('好了', { tone: 'success' })} />
        <BigBtn label="保存 Save" loading />
        <Button
          block
          label="A label that is far too long for a button on a phone, so it ends in dots"
          onPress={() => toast('没记上，再试一次', { tone: 'error' })}
        />
      </Case>
    </>
  );
}
