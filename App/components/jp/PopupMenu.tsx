import type {JPRequest} from 'App/api/records/jp';
import {More} from 'App/components/icons/actions';
import {Button} from 'App/components/ui/buttons/Button';
import {Loader} from 'App/components/ui/loading/Loader';
import {ModalPicker, type ModalPickerHandle} from 'App/components/ui/pickers/ModalPicker';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {useTheme} from 'App/theme/theme';
import {useRef} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {useRequestActions} from './useRequestActions';

type PopupMenuProps = {
  item: JPRequest;
  /** The menu is on the request's own page, where the first action is a button. */
  isInfo?: boolean;
};

/**
 * Actions of the organiser for a participant's request. On the request's own page (`isInfo`), the
 * first action is a button, and the others are in a menu.
 */
export const PopupMenu = ({item, isInfo}: PopupMenuProps) => {
  const theme = useTheme();
  const menu = useRef<ModalPickerHandle>(null);
  const {actions, isConfirming} = useRequestActions(item);
  const [first] = actions;
  const inMenu = isInfo ? actions.slice(1) : actions;
  return (
    <View style={isInfo && styles.bar}>
      {isInfo && first && (
        <Button
          type="primaryM"
          title={first.label}
          onPress={first.run}
          isLoading={isConfirming}
          style={ApplicationStyles.flex}
        />
      )}
      {inMenu.length > 0 && (
        <>
          <TouchableOpacity
            style={[styles.menu, isInfo && {backgroundColor: theme.controlSecondary}]}
            disabled={isConfirming}
            onPress={() => menu.current?.show()}
            accessibilityRole="button"
            accessibilityLabel="Подробнее"
            aria-busy={isConfirming}
            testID="moreButton"
          >
            {isConfirming && !isInfo ? <Loader size={20} /> : <More color={theme.text} />}
          </TouchableOpacity>
          <ModalPicker
            ref={menu}
            popupActions={inMenu.map(({label, run}) => ({label, option: run}))}
            onSubmit={(run: () => void) => run()}
            nameCloseButton="Закрыть"
          />
        </>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  bar: {flexDirection: 'row', gap: 8},
  menu: {width: 48, height: 48, borderRadius: 4, alignItems: 'center', justifyContent: 'center'},
});
