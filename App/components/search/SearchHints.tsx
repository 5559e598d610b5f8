import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {CategoryHint} from 'App/api/records/search';
import {Search} from 'App/components/icons';
import {EditedTitle} from 'App/components/ui/text/EditedTitle';
import {FText} from 'App/components/ui/text/FText';
import {described} from 'App/platform/described';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {Keyboard, TouchableOpacity, View} from 'react-native';

type HintKind = 'query' | 'category' | 'brand';

/** Kinds of hints by the test id of their list. Each kind has its own list. */
const KINDS: Record<string, HintKind | undefined> = {
  popularClick: 'query',
  categoryClick: 'category',
  trademarkClick: 'brand',
};

const getSubtitle = ({categoryPath}: CategoryHint, kind?: HintKind) => {
  if (kind === 'query') {
    return undefined;
  }
  return kind === 'brand' ? 'Торговая марка' : categoryPath;
};

type SearchHintProps<Hint> = {
  hint?: Hint;
  /** Position in the list, starting at 0. */
  index: number;
  /** Test id of the list. It also says which kind of hint this is (see `KINDS`). */
  testID: string;
  query?: string;
  onPress: (hint: Hint, index: number) => void;
};

export const SearchHint = <Hint extends CategoryHint>(props: SearchHintProps<Hint>) => {
  const {hint, index, testID, query = ''} = props;
  const styles = useStyles();
  if (!hint) {
    return null;
  }
  const {name = ''} = hint;
  const kind = KINDS[testID];
  const subtitle = getSubtitle(hint, kind);
  return (
    <TouchableOpacity
      style={styles.row}
      onPress={() => props.onPress(hint, index)}
      accessibilityRole="button"
      accessibilityLabel={name}
      {...described(subtitle)}
      testID={`${testID}-${index}`}
    >
      {kind === 'query' ? (
        <>
          <Search width={13} height={14} color={styles.name.color} />
          <View style={styles.text}>
            <EditedTitle
              hintName={name}
              query={query}
              style={styles.query}
              filterStyle={styles.query}
            />
          </View>
        </>
      ) : (
        <View style={styles.text}>
          <FText style={styles.name} numberOfLines={1}>
            {name}
          </FText>
          {!!subtitle && (
            <FText style={styles.subtitle} numberOfLines={1}>
              {subtitle}
            </FText>
          )}
        </View>
      )}
    </TouchableOpacity>
  );
};

type SearchHintsProps<Hint> = Pick<SearchHintProps<Hint>, 'query' | 'testID'> & {
  data?: readonly Hint[];
  /** Maximum number of hints to show. */
  itemsShown: number;
  /** Kind of the hints, for analytics. */
  ivuType: string;
  onPress: (hint: Hint) => void;
};

export const SearchHints = <Hint extends CategoryHint>(props: SearchHintsProps<Hint>) => {
  const {data = [], testID, query} = props;
  const press = (hint: Hint, index: number) => {
    IvuAnalytics.searchHint(props.ivuType, String(index + 1), hint.name ?? '');
    Keyboard.dismiss();
    props.onPress(hint);
  };
  return data.length > 0 ? (
    <View testID={testID}>
      {data.slice(0, props.itemsShown).map((hint, index) => (
        <SearchHint
          key={`${hint.id} ${hint.name}`}
          hint={hint}
          index={index}
          testID={testID}
          query={query}
          onPress={press}
        />
      ))}
    </View>
  ) : null;
};

const useStyles = themed(theme => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 44,
    paddingHorizontal: LAYOUT_INDENT,
    paddingVertical: 8,
  },
  text: {flex: 1},
  query: {...Fonts.type.base14},
  name: {...Fonts.type.bold14, color: theme.text},
  subtitle: {...Fonts.type.base12, color: theme.textSecondary},
}));
