import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {ItemCharacteristic} from 'App/api/records/item';
import {Copy} from 'App/components/icons/actions';
import {useCopyArticleNumber} from 'App/components/items/useCopyArticleNumber';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {getListLink} from 'App/helpers/catalog/listLinks';
import {useAppStore} from 'App/helpers/hooks/store';
import {toAbsoluteLink} from 'App/helpers/navigation/links';
import {selectSortName} from 'App/store/catalog/sorts';
import {stuffActions} from 'App/store/stuff';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';

const ARTICLE = 'Артикул';

type CharacteristicRowProps = {
  characteristic: ItemCharacteristic;
  sid?: number;
  isBold?: boolean;
};

/** Characteristic of an item. A value may link to more items that have it. */
export const CharacteristicRow = ({characteristic, sid, isBold}: CharacteristicRowProps) => {
  const {label, values = []} = characteristic;
  const {dispatch, getState} = useAppStore();
  const styles = useStyles();

  const openValue = (href: string) => {
    const link = toAbsoluteLink(href);
    if (href.includes('trademark')) {
      // Show the brand's items in the sort order that all catalogue lists share.
      const sort = selectSortName(getState(), Constants.sortType.catalog);
      dispatch(
        stuffActions.openUrl(getListLink(link, {sort}), {
          trademarkSlug: link,
          routeBack: 'ItemView',
        }),
      );
      IvuAnalytics.cardTabs('specification', 'trademark', '');
    } else {
      dispatch(stuffActions.openUrl(link));
    }
  };
  const copyArticleNumber = useCopyArticleNumber(sid);
  const isArticleNumber = label === ARTICLE;

  const getPressProps = (href?: string) => {
    if (href) {
      return {onPress: () => openValue(href), accessibilityRole: 'link'} as const;
    }
    if (isArticleNumber) {
      return {onPress: copyArticleNumber, accessibilityRole: 'button'} as const;
    }
    return undefined;
  };

  return (
    <View style={styles.row} testID={`characteristic-${label}`}>
      <FText style={styles.label}>{label}</FText>
      <View style={styles.leader} />
      <FText style={styles.values}>
        {values.map(({value, href}, index) => (
          <FText
            key={value}
            style={[styles.value, isBold && Fonts.type.bold14, !!href && styles.link]}
            {...getPressProps(href)}
            testID={`characteristic-${label}-${value}`}
          >
            {value}
            {isArticleNumber && !href && (
              <>
                {' '}
                <Copy size={14} color={Colors.grey38} />
              </>
            )}
            {index < values.length - 1 && ', '}
          </FText>
        ))}
      </FText>
    </View>
  );
};

const useStyles = themed(theme => ({
  row: {flexDirection: 'row', alignItems: 'flex-start', columnGap: 8, marginBottom: 8},
  label: {...Fonts.type.base14, maxWidth: '45%', color: theme.textSecondary},
  leader: {
    flex: 1,
    height: 15,
    borderBottomWidth: 1,
    borderStyle: 'dotted',
    borderColor: theme.isDarkMode ? Colors.grey66 : Colors.grey24,
  },
  values: {...Fonts.type.base14, width: '50%'},
  value: {...Fonts.type.base14, color: theme.text},
  link: {color: theme.accent},
}));
