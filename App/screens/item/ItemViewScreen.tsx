import {ItemViewBlur} from 'App/components/catalog/ItemViewBlur';
import {PurchaseBar} from 'App/components/items/PurchaseBar';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Page} from 'App/components/ui/layout/Page';
import {Loader} from 'App/components/ui/loading/Loader';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useDocumentTitle} from 'App/helpers/hooks/useDocumentTitle';
import {isForAdults} from 'App/helpers/item/ageLimit';
import type {ScreenProps} from 'App/navigation/screen';
import {selectStock} from 'App/store/itemStatus';
import {selectCurrencyGrapheme, selectUserIsAdult} from 'App/store/user';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {useState} from 'react';
import {StyleSheet} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {ItemContent} from './ItemContent';
import {ItemNavBar} from './ItemNavBar';
import {useItemPage} from './useItemPage';
import {useItemViewReport} from './useItemViewReport';

const ItemViewScreen = ({route, navigation}: ScreenProps<'ItemView'>) => {
  const {top} = useSafeAreaInsets();
  const [isScrolled, setIsScrolled] = useState(false);
  const itemPage = useItemPage({route, navigation});
  const {item, page, isSwitching, load} = itemPage;
  const isAdult = useAppSelector(selectUserIsAdult);
  const isSoldOut = useAppSelector(state => selectStock(state, item?.id ?? 0) === 'soldOut');
  const selectedSign = useAppSelector(selectCurrencyGrapheme) ?? '';
  // After the currency has changed, the old prices keep their sign until the new ones are loaded.
  const currencySign = page.currencySign ?? selectedSign;
  const needsAgeConfirmation = !!item && isForAdults(item) && !isAdult;
  useDocumentTitle(needsAgeConfirmation ? 'Товар для взрослых' : item?.name);
  useItemViewReport({item, page, route, navigation});

  const renderContent = () => {
    if (page.isMissing) {
      return <EmptyData type="nothingFound" sid={route.params.itemSid} style={styles.centred} />;
    }
    if (!item) {
      return page.hasFailed ? (
        <RetryButton onPress={load} />
      ) : (
        <Loader style={ApplicationStyles.flex} />
      );
    }
    if (needsAgeConfirmation) {
      return <ItemViewBlur />;
    }
    return (
      <>
        <ItemContent
          {...itemPage}
          item={item}
          currencySign={currencySign}
          isSoldOut={isSoldOut}
          onScrolled={setIsScrolled}
        />
        {!item.isGift && (
          <PurchaseBar item={item} currencySign={currencySign} isSwitching={isSwitching} />
        )}
      </>
    );
  };
  return (
    <Page style={{paddingTop: top}}>
      <ItemNavBar
        item={needsAgeConfirmation || page.isMissing ? undefined : item}
        isSolid={isScrolled || isSoldOut}
        onBack={() => navigation.goBack()}
      />
      {renderContent()}
    </Page>
  );
};

export default ItemViewScreen;

const styles = StyleSheet.create({centred: {flexGrow: 1}});
