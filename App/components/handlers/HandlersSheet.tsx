import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppDispatch} from 'App/helpers/hooks/store';
import type {NamedHandler, SheetParams} from 'App/store/sheets';
import {stuffActions} from 'App/store/stuff';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity} from 'react-native';

export const HandlersSheet = ({actions}: SheetParams['Handlers']) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const choose = ({handler, handlerProps}: NamedHandler) => {
    // Hide the sheet first, because the handler may open another one.
    dispatch(stuffActions.hideSwipeModal());
    dispatch(stuffActions.handlerAction(handler, handlerProps));
  };
  return (
    <SheetScrollView>
      {actions.map(action => (
        <TouchableOpacity
          key={action.label}
          style={styles.row}
          onPress={() => choose(action)}
          accessibilityRole="button"
          accessibilityLabel={action.label}
        >
          {action.Icon && <action.Icon size={ICON_SIZE} />}
          <FText style={styles.text}>{action.label}</FText>
        </TouchableOpacity>
      ))}
    </SheetScrollView>
  );
};

const ICON_SIZE = deviceConfig.isTablet ? 40 : 30;

const useStyles = themed(theme => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 48,
    paddingHorizontal: LAYOUT_INDENT,
  },
  text: {...Fonts.type.bold14, flexShrink: 1, color: theme.text},
}));
