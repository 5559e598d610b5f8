import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import type {NamedHandler, SheetParams} from 'App/store/sheets';
import {stuffActions} from 'App/store/stuff';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {StyleSheet, TouchableOpacity} from 'react-native';

/** A row for each thing that can be done. */
export const HandlersSheet = ({actions}: SheetParams['Handlers']) => {
  const dispatch = useAppDispatch();
  const isDarkMode = useIsDarkMode();
  const choose = ({handler, handlerProps}: NamedHandler) => {
    // The handler may open another sheet.
    dispatch(stuffActions.hideSwipeModal());
    dispatch(stuffActions.handlerAction(handler, handlerProps));
  };
  return actions.map(action => (
    <TouchableOpacity
      key={action.label}
      style={styles.row}
      onPress={() => choose(action)}
      accessibilityRole="button"
      accessibilityLabel={action.label}
    >
      <FText style={[styles.text, isDarkMode && ApplicationStyles.whiteText]}>{action.label}</FText>
    </TouchableOpacity>
  ));
};

const styles = StyleSheet.create({
  row: {paddingHorizontal: LAYOUT_INDENT, paddingVertical: 14},
  text: {...Fonts.type.bold14, color: Colors.grey87},
});
