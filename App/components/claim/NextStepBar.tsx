import {Button} from 'App/components/ui/buttons/Button';
import {BottomBar} from 'App/components/ui/layout/BottomBar';
import {KeyboardBar} from 'App/platform/keyboard';

/**
 * Button that opens the next step of a claim. It stays above the keyboard, so that the user can
 * press it while searching.
 */
export const NextStepBar = ({subtitle, onPress}: {subtitle: string; onPress: () => void}) => (
  <KeyboardBar>
    <BottomBar>
      <Button type="subtitle" title="Продолжить" subtitle={subtitle} onPress={onPress} />
    </BottomBar>
  </KeyboardBar>
);
