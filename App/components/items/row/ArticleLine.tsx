import type {Item} from 'App/api/records/item';
import {Copy} from 'App/components/icons/actions';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {copyText} from 'App/platform/clipboard';
import {stuffActions} from 'App/store/stuff';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {StyleSheet, TouchableOpacity} from 'react-native';

/** The number by which buyers name an item. A press copies it. */
export const ArticleLine = ({item: {sid}}: {item: Item}) => {
  const dispatch = useAppDispatch();
  const color = useIsDarkMode() ? Colors.darkSecondary : Colors.grey38;
  const copy = async () => {
    if (await copyText(`${sid}`)) {
      dispatch(
        stuffActions.showSnackbar({
          message: 'Скопировано',
          icon: 'Copy',
          iconParams: {isBig: true},
        }),
      );
    }
  };
  return (
    !!sid && (
      <TouchableOpacity
        style={styles.line}
        onPress={copy}
        accessibilityRole="button"
        accessibilityLabel="Скопировать артикул"
      >
        <Copy color={color} size={14} />
        <FText style={[styles.text, {color}]} numberOfLines={1} testID="itemSid">
          {`Арт: ${sid}`}
        </FText>
      </TouchableOpacity>
    )
  );
};

const styles = StyleSheet.create({
  line: {flexDirection: 'row', alignItems: 'center', columnGap: 4, marginTop: 8},
  text: {...Fonts.type.base12, flexShrink: 1},
});
