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
  isInfo?: boolean;
};

type MenuButtonProps = Pick<PopupMenuProps, 'isInfo'> & ReturnType<typeof useRequestActions>;

const MenuButton = ({actions, isConfirming, isInfo}: MenuButtonProps) => {
  const theme = useTheme();
  const menu = useRef<ModalPickerHandle>(null);
  // On the request's own page, the button beside the menu shows the loader.
  const isLoading = isConfirming && !isInfo;
  return (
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
        {isLoading ? <Loader size={20} /> : <More color={theme.text} />}
      </TouchableOpacity>
      <ModalPicker
        ref={menu}
        popupActions={actions.map(({label, run}) => ({label, option: run}))}
        onSubmit={(run: () => void) => run()}
        nameCloseButton="Закрыть"
      />
    </>
  );
};

/**
 * Actions of the organiser for a participant's request. On the request's own page (`isInfo`), the
 * first action is a button, and the others are in a menu.
 */
export const PopupMenu = ({item, isInfo}: PopupMenuProps) => {
  const {actions, isConfirming} = useRequestActions(item);
  if (!isInfo) {
    return (
      <View>
        {actions.length > 0 && <MenuButton actions={actions} isConfirming={isConfirming} />}
      </View>
    );
  }
  const [first, ...others] = actions;
  return (
    <View style={styles.bar}>
      {first && (
        <Button
          type="primaryM"
          title={first.label}
          onPress={first.run}
          isLoading={isConfirming}
          style={ApplicationStyles.flex}
        />
      )}
      {others.length > 0 && <MenuButton actions={others} isConfirming={isConfirming} isInfo />}
    </View>
  );
};

const styles = StyleSheet.create({
  bar: {flexDirection: 'row', gap: 8},
  menu: {width: 48, height: 48, borderRadius: 4, alignItems: 'center', justifyContent: 'center'},
});
