/*
 * Shows the controls around an amount of money: the title bar, the large amount in its sizes and
 * tones, the progress bar and the button for deleting. Their actions share one handler that raises
 * a toast, so a press can be seen to arrive. The second title bar has an overlong title and a
 * disabled action, to show how it copes with both.
 */
import { AmountHero } from '../../src/ui/kit/AmountHero';
import { DangerAction } from '../../src/ui/kit/DangerAction';
import { ScreenNav } from '../../src/ui/kit/ScreenNav';
import { StitchBar } from '../../src/ui/kit/StitchBar';
import { toast } from '../../src/ui/kit/toast';
import { Case } from '../Case';

/**
 * as const keeps the literal types, which lets the values pass as size and tone props; plain
 * strings would not.
 */
const SIZES = ['sm', 'md', 'lg'] as const;
const TONES = ['normal', 'expense', 'income', 'voided'] as const;

export default function AmountsExhibit() {
  // The progress bars below take no handler. Among their values are 150 and -5, which show what
  // the bar draws above 100 and below 0.
  const act = () => toast('act');
  return (
    <>
      <ScreenNav title="旅行基金" onBack={act} actionLabel="保存" onAction={act} />
      <ScreenNav
        title="A title that is far too long for the bar"
        backLabel="Back"
        onBack={act}
        actionLabel="Save"
        onAction={act}
        actionDisabled
      />
      {SIZES.map((size) => (
        <Case key={size} name={size}>
          <AmountHero label="已经存了" symbol="¥" main="12,860" decimals=".50" size={size} />
        </Case>
      ))}
      {TONES.map((tone) => (
        <AmountHero
          key={tone}
          label={tone}
          symbol="¥"
          main="1,280"
          decimals=".00"
          tone={tone}
          caption="还差 3 个月"
          align="center"
        />
      ))}
      <Case name="progress">
        <StitchBar value={50} />
        <StitchBar value={150} tone="income" height={6} />
        <StitchBar value={-5} />
        <StitchBar value={30} mode="length" track tone="expense" />
      </Case>
      <Case name="danger">
        <DangerAction label="删掉这个目标" onPress={act} />
        <DangerAction label="删掉这个目标" variant="solid" onPress={act} />
        <DangerAction label="删掉这个目标" variant="solid" disabled onPress={act} />
      </Case>
    </>
  );
}
