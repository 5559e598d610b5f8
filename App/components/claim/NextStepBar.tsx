import {Button} from 'App/components/ui/buttons/Button';
import {BottomBar} from 'App/components/ui/layout/BottomBar';
import {KeyboardBar} from 'App/platform/keyboard';

/** Leads on to a claim's next step, also from what was looked for. */
export const NextStepBar = ({subtitle, onPress}: {subtitle: string; onPress: () => void}) => (
  <KeyboardBar>
    <BottomBar>
      <Button type="subtitle" title="Продолжить" subtitle={subtitle} onPress={onPress} />
    </BottomBar>
  </KeyboardBar>
);
