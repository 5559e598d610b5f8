import type {SubCategory} from 'App/api/records/itemList';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {FText} from 'App/components/ui/text/FText';
import {FlashList} from 'App/platform/scrolling/lists';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import type {ReactElement} from 'react';
import {TouchableOpacity, View} from 'react-native';

type BushRowProps = {item: SubCategory; onPress: (item: SubCategory) => void};

/** Category of a brand's items. */
export const BushRow = ({item, onPress}: BushRowProps) => {
  const {id, img, name} = item;
  const styles = useStyles();
  return (
    <View style={styles.card}>
      <TouchableOpacity
        style={styles.row}
        activeOpacity={1}
        onPress={() => onPress(item)}
        accessibilityRole="button"
        accessibilityLabel={name}
        testID={`category-${id}`}
      >
        <ImageWithErrorHandler key={id} source={{uri: img ?? undefined}} style={styles.picture} />
        <FText style={styles.name}>{name}</FText>
      </TouchableOpacity>
    </View>
  );
};

type BushesListProps = {
  categories: SubCategory[];
  header?: ReactElement;
  onPressBush: (category: SubCategory) => void;
};

/** Categories of a brand, as cards with pictures. */
export const BushesList = ({categories, header, onPressBush}: BushesListProps) => {
  const styles = useStyles();
  return (
    <FlashList
      data={categories}
      keyExtractor={({id}, index) => String(id ?? index)}
      renderItem={({item}) => <BushRow item={item} onPress={onPressBush} />}
      ListHeaderComponent={header}
      style={styles.list}
      contentContainerStyle={styles.content}
      testID="bushList"
    />
  );
};

const useStyles = themed(theme => ({
  list: {backgroundColor: theme.background},
  content: {paddingBottom: 40},
  card: {
    marginHorizontal: LAYOUT_INDENT,
    marginBottom: 8,
    borderRadius: 4,
    backgroundColor: theme.control,
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.16)',
  },
  row: {flexDirection: 'row', alignItems: 'center', gap: 19.5, paddingRight: 16},
  picture: {width: 108, height: 72},
  name: {...Fonts.type.bold14, flex: 1, color: theme.text},
}));
