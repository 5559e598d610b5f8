import {TouchableRow} from 'App/components/ui/buttons/TouchableRow';
import {Fonts} from 'App/theme/Fonts';

type HideBlockButtonProps = {
  showOnlySelectType: boolean;
  onPress: () => void;
};

/** Button that hides the delivery methods that aren't selected, or shows them again. */
export const HideBlockButton = ({showOnlySelectType, onPress}: HideBlockButtonProps) => (
  <TouchableRow
    title={showOnlySelectType ? 'Показать ещё способы' : 'Скрыть всё, кроме выбранного'}
    titleStyle={Fonts.type.bold16}
    onPress={onPress}
    testID="hideBlockButton"
  />
);
