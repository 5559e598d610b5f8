import type {ItemAttribute} from 'App/api/records/item';
import {ArrowTickDown} from 'App/components/icons';
import {ArrowTickUp} from 'App/components/icons/arrows';
import {PropertyStar} from 'App/components/icons/signs';
import {Row} from 'App/components/ui/layout/Row';
import {FText} from 'App/components/ui/text/FText';
import {PressableText} from 'App/components/ui/text/PressableText';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import type {ComparisonSection} from 'App/helpers/item/comparison';
import {toText} from 'App/helpers/server/coerce';
import {pluralize} from 'App/helpers/text/plurals';
import {stuffActions} from 'App/store/stuff';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {View} from 'react-native';

type CompareCharacteristicsProps = {
  section: ComparisonSection;
  /** Same width as the item's card above. */
  columnWidth: number;
};

const REVIEWS = 'Отзывы';

/**
 * Returns a dash for missing values. A rating of 0 counts as missing, because it means that the
 * item has no reviews.
 */
const toValueText = (value: ItemAttribute['value']) =>
  value === true ? 'Да' : (value && toText(value)) || '—';

/**
 * One value of a characteristic. Shows a dash without an `attribute`. If `isRating` is true, the
 * value is the item's rating, with a star and the number of reviews.
 */
const Value = ({attribute, isRating}: {attribute?: ItemAttribute; isRating: boolean}) => {
  const dispatch = useAppDispatch();
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const {value, url, comments_count: count} = attribute ?? {};
  const open = url ? () => dispatch(stuffActions.openUrl(url, {trademarkSlug: url})) : undefined;
  return (
    <View style={styles.value}>
      {isRating && (
        <PropertyStar starSize={16} isFilled={Number(value) > 0} isDarkMode={isDarkMode} />
      )}
      <PressableText
        style={[styles.text, isRating && styles.rating, !!url && styles.link]}
        onPress={open}
        accessibilityRole={open && 'link'}
      >
        {toValueText(value)}
      </PressableText>
      {isRating && !!count && (
        <FText style={styles.count}>
          {`${count} ${pluralize(count, 'отзыв', 'отзыва', 'отзывов')}`}
        </FText>
      )}
    </View>
  );
};

type ValuesProps = {attributes: readonly ItemAttribute[]; isRating: boolean};

const Values = ({attributes, isRating}: ValuesProps) =>
  attributes.length ? (
    attributes.map((attribute, index) => (
      <Value key={toText(attribute.value) || index} attribute={attribute} isRating={isRating} />
    ))
  ) : (
    <Value isRating={isRating} />
  );

export const CompareCharacteristics = ({section, columnWidth}: CompareCharacteristicsProps) => {
  const [isOpen, setIsOpen] = useState(true);
  const styles = useStyles();
  const {sectionName, rows} = section;
  const isRating = sectionName === REVIEWS;
  const Tick = isOpen ? ArrowTickDown : ArrowTickUp;
  return (
    <View>
      <Row
        title={sectionName}
        titleStyle={styles.title}
        style={styles.header}
        rightIcon={<Tick color={styles.tick.color} />}
        onPress={() => setIsOpen(!isOpen)}
        testID={`section-${sectionName}`}
      />
      {isOpen &&
        rows.map(({name, cells}) => (
          <View key={name} style={styles.row} testID={`row-${name}`}>
            {!isRating && <FText style={styles.name}>{name}</FText>}
            <View style={styles.cells}>
              {cells.map((cell, column) => (
                <View
                  // biome-ignore lint/suspicious/noArrayIndexKey: columns are identified by their position
                  key={column}
                  style={[styles.cell, {width: columnWidth}]}
                  testID={`${name}-${column}`}
                >
                  <Values attributes={cell} isRating={isRating} />
                </View>
              ))}
            </View>
          </View>
        ))}
    </View>
  );
};

const useStyles = themed(theme => ({
  header: {paddingHorizontal: 16, paddingTop: 24, paddingBottom: 8},
  title: {...Fonts.type.bold16, color: theme.text},
  tick: {color: theme.isDarkMode ? Colors.white : Colors.grey76},
  row: {
    paddingVertical: 12,
    borderBottomWidth: 1,
    borderBottomColor: theme.isDarkMode ? Colors.white10 : Colors.grey8,
  },
  name: {...Fonts.type.base12, marginBottom: 4, paddingHorizontal: 16, color: theme.textMuted},
  cells: {flexDirection: 'row'},
  cell: {paddingHorizontal: 16, rowGap: 4},
  value: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 4},
  text: {...Fonts.type.base16, color: theme.text},
  rating: {...Fonts.type.bold14, color: theme.isDarkMode ? Colors.amber : Colors.deepOrange},
  link: {...Fonts.type.bold16, color: theme.accent},
  count: {...Fonts.type.base14, color: theme.textMuted},
}));
