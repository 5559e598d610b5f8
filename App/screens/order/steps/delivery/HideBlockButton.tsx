import {TouchableRow} from 'App/components/ui/buttons/TouchableRow';
import {Fonts} from 'App/theme/Fonts';

type HideBlockButtonProps = {
  /** Whether the other delivery methods are hidden. */
  showOnlySelectType: boolean;
  onPress: () => void;
};

export const HideBlockButton = ({showOnlySelectType, onPress}: HideBlockButtonProps) => (
  <TouchableRow
    title={showOnlySelectType ? 'Показать ещё способы' : 'Скрыть всё, кроме выбранного'}
    titleStyle={Fonts.type.bold16}
    onPress={onPress}
    testID="hideBlockButton"
  />
);
