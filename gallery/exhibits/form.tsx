/*
 * Shows the form controls working together on a little shared state. One busy flag locks the
 * fields and the chips and is passed to the question bar as well; the button at the top flips it,
 * confirming sets it and cancelling clears it. The date wheel is not tied to that flag.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { dayStr } from '../../src/core/dates';
import { BigBtn } from '../../src/ui/kit/BigBtn';
import { Button } from '../../src/ui/kit/Button';
import { Chip } from '../../src/ui/kit/Chip';
import { ConfirmBar } from '../../src/ui/kit/ConfirmBar';
import { DatePicker } from '../../src/ui/kit/DatePicker';
import { FormField } from '../../src/ui/kit/FormField';
import { tokens } from '../../src/ui/theme/tokens';
import { Case } from '../Case';

export default function FormExhibit() {
  // Shared by the name, search, password and note fields, so typing in one fills the others too.
  const [text, setText] = useState('');
  // Starts out invalid, so the error is visible at once: Number('12a') is NaN, and NaN > 0 is
  // false. An empty field counts as 0 and fails as well, while '5' clears the message.
  const [amount, setAmount] = useState('12a');
  const [busy, setBusy] = useState(false);
  const [choice, setChoice] = useState('吃饭');
  // The wheel writes its choice here, and the text above it shows the current value.
  const [day, setDay] = useState(dayStr(0));
  // Opened by the button and cleared when the picker asks to close.
  const [picking, setPicking] = useState(false);
  // Spread first in each field, so props written after it win. The amount field depends on that
  // order to put in its own value and handler.
  const field = { value: text, onChangeText: setText, editable: !busy };

  return (
    <>
      <Button
        label={busy ? '放开 Free' : '忙着 Busy'}
        size="sm"
        variant="secondary"
        onPress={() => setBusy(!busy)}
      />
      <Case name="fields">
        <FormField
          {...field}
          label="名称 Name"
          placeholder="比如：旅行"
          hint="最多 12 个字"
          clear
        />
        <FormField
          {...field}
          label="金额 Amount"
          kind="number"
          unit="元"
          value={amount}
          onChangeText={setAmount}
          error={Number(amount) > 0 ? '' : '金额要大于 0'}
        />
        <FormField {...field} kind="search" placeholder="找一笔" size="sm" clear />
        <FormField {...field} label="密码 Password" kind="password" />
        <FormField {...field} label="备注 Note" multiline />
      </Case>
      <Case name="chips">
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
          {['吃饭', '交通', '买菜', 'Rent'].map((label) => (
            <Chip
              key={label}
              label={label}
              on={label === choice}
              disabled={busy}
              onPress={() => setChoice(label)}
            />
          ))}
        </View>
      </Case>
      <Case name="date wheel">
        <Text style={{ color: tokens.text }}>{day}</Text>
        <BigBtn label="选日期" variant="secondary" onPress={() => setPicking(true)} />
        <DatePicker
          visible={picking}
          value={day}
          onChange={setDay}
          onClose={() => setPicking(false)}
        />
      </Case>
      <Case name="question">
        <ConfirmBar
          text="这个目标和它的记录都会删掉，找不回来。"
          busy={busy}
          onCancel={() => setBusy(false)}
          onConfirm={() => setBusy(true)}
        />
      </Case>
    </>
  );
}
