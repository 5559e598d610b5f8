import type {Item} from 'App/api/records/item';
import {Copy} from 'App/components/icons/actions';
import {useCopyArticleNumber} from 'App/components/items/useCopyArticleNumber';
import {FText} from 'App/components/ui/text/FText';
import {described} from 'App/platform/described';
import {Fonts} from 'App/theme/Fonts';
import {useTheme} from 'App/theme/theme';
import {StyleSheet, TouchableOpacity} from 'react-native';

type ArticleNumberProps = {
  item: Item;
  /** Larger text, for the item's own page. */
  isLarge?: boolean;
};

/** Article number of an item. A press copies it. */
export const ArticleNumber = ({item: {sid}, isLarge}: ArticleNumberProps) => {
  const copy = useCopyArticleNumber(sid);
  const color = useTheme().textMuted;
  return (
    !!sid && (
      <TouchableOpacity
        style={[styles.line, isLarge && styles.signLast]}
        onPress={copy}
        accessibilityRole="button"
        accessibilityLabel="Скопировать артикул"
        {...described(`${sid}`)}
      >
        <Copy color={color} size={14} />
        <FText
          style={[styles.text, isLarge && Fonts.type.bold14, {color}]}
          numberOfLines={1}
          testID="itemSid"
        >
          {`Арт: ${sid}`}
        </FText>
      </TouchableOpacity>
    )
  );
};

const styles = StyleSheet.create({
  line: {flexDirection: 'row', alignItems: 'center', columnGap: 4, marginTop: 8},
  signLast: {flexDirection: 'row-reverse'},
  text: {...Fonts.type.base12, flexShrink: 1},
});
