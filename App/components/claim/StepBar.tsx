import {Button} from 'App/components/ui/buttons/Button';
import {BottomBar} from 'App/components/ui/layout/BottomBar';

/** Leads on to a claim's next step. */
export const StepBar = ({subtitle, onPress}: {subtitle: string; onPress: () => void}) => (
  <BottomBar>
    <Button type="subtitle" title="Продолжить" subtitle={subtitle} onPress={onPress} />
  </BottomBar>
);
