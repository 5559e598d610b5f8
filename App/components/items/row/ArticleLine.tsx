import type {Item} from 'App/api/records/item';
import {Copy} from 'App/components/icons/actions';
import {useCopyArticle} from 'App/components/items/useCopyArticle';
import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {StyleSheet, TouchableOpacity} from 'react-native';

/** The number by which buyers name an item. A press copies it. */
export const ArticleLine = ({item: {sid}}: {item: Item}) => {
  const copy = useCopyArticle(sid);
  const color = useIsDarkMode() ? Colors.darkSecondary : Colors.grey38;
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
