/*
 * Stacks an item's labels, name, article number, stock and breadcrumbs, followed by the parts that
 * only some items have. The item comes from the parent, while the stock text is derived from the
 * item's status in the store, so it can change without a new `item`. Gifts get neither a price nor
 * services, and items for adults get a price but no services.
 */
import type {Item} from 'App/api/records/item';
import {ItemPropertyLabels} from 'App/components/items/ItemPropertyLabels';
import {ArticleNumber} from 'App/components/items/row/ArticleNumber';
import {FText} from 'App/components/ui/text/FText';
import {useAppSelector} from 'App/helpers/hooks/store';
import {isForAdults} from 'App/helpers/item/ageLimit';
import {getBalanceText} from 'App/helpers/item/calculator';
import {selectItemStatus} from 'App/store/itemStatus';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';
import {AssemblingRow} from './AssemblingRow';
import {Breadcrumbs} from './Breadcrumbs';
import {ReadFragment} from './description/ReadFragment';
import {PriceBlock} from './price/PriceBlock';
import {ServicesButton} from './ServicesButton';

type InfoBlockProps = {
  item: Item;
  currencySign: string;
  /** Another variant is loading, so ignore presses. */
  isSwitching?: boolean;
};

/** Name, details and price of an item. */
export const InfoBlock = ({item, currencySign, isSwitching}: InfoBlockProps) => {
  const styles = useStyles();
  // The default keeps the word "undefined" out of the title of the excerpt below.
  const {imageFragmentUrls, name = ''} = item;
  // An empty result leaves the stock out of the row, and the article number stands alone.
  const stock = useAppSelector(state => getBalanceText(selectItemStatus(state, item.id)));
  // While another variant loads, the old details stay visible, but the outer view switches off
  // touches for everything inside, including the price block and the breadcrumbs.
  return (
    <View style={[styles.block, isSwitching && styles.waiting]}>
      <View style={ApplicationStyles.layoutPadding}>
        <ItemPropertyLabels item={item} isItemView />
        <FText
          style={styles.name}
          selectable
          accessibilityRole="header"
          testID={`itemNameCard-${item.id}`}
        >
          {name}
        </FText>
        <View style={styles.facts}>
          <ArticleNumber item={item} isLarge />
          {!!stock && (
            <FText style={styles.stock} testID="balance">
              {stock}
            </FText>
          )}
        </View>
        <Breadcrumbs itemId={item.id} categoryId={item.categoryId} />
      </View>
      {!item.isGift && <PriceBlock item={item} currencySign={currencySign} />}
      {!!imageFragmentUrls?.length && (
        <ReadFragment content={imageFragmentUrls} title={`Отрывок: ${name}`} />
      )}
      {!item.isGift && !isForAdults(item) && <ServicesButton item={item} />}
      {item.hasAssembling && <AssemblingRow />}
    </View>
  );
};

/**
 * In `facts`, the stock moves below the article number when both don't fit on one line. On a
 * shared line their bottom edges align, because the text sizes may differ.
 */
const useStyles = themed(theme => ({
  block: {marginTop: 12},
  waiting: {pointerEvents: 'none'},
  name: {...Fonts.type.bold20, marginTop: 4, color: theme.text},
  facts: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', columnGap: 12},
  stock: {...Fonts.type.base14, color: theme.textMuted},
}));
