import type {Item} from 'App/api/records/item';
import {ItemPropertyLabels} from 'App/components/items/ItemPropertyLabels';
import {ArticleLine} from 'App/components/items/row/ArticleLine';
import {Remainder} from 'App/components/items/stockParts';
import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {isForAdults} from 'App/helpers/item/ageLimit';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {StyleSheet, View} from 'react-native';
import {AssemblingRow} from './AssemblingRow';
import {Breadcrumbs} from './Breadcrumbs';
import {ReadFragment} from './description/ReadFragment';
import {PriceBlock} from './price/PriceBlock';
import {ServicesButton} from './ServicesButton';

/** What an item is, and what it costs. */
export const InfoBlock = ({item, currencySign}: {item: Item; currencySign: string}) => {
  const isDarkMode = useIsDarkMode();
  const {imageFragmentUrls, name = ''} = item;
  return (
    <View style={styles.block}>
      <View style={ApplicationStyles.layoutPadding}>
        <ItemPropertyLabels item={item} isItemView />
        <FText
          style={[styles.name, isDarkMode && ApplicationStyles.whiteText]}
          selectable
          accessibilityRole="header"
          testID={`itemNameCard-${item.id}`}
        >
          {name}
        </FText>
        <View style={styles.facts}>
          <ArticleLine item={item} />
          <Remainder item={item} style={styles.remainder} />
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

const styles = StyleSheet.create({
  block: {marginTop: 12},
  name: {...Fonts.type.bold20, marginTop: 4, color: Colors.grey87},
  facts: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', columnGap: 12},
  remainder: {marginBottom: 0},
});
