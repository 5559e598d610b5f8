import {ItemViewBlur} from 'App/components/catalog/ItemViewBlur';
import {BlocksCatalog} from 'App/components/catalogPage/BlocksCatalog';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Loader} from 'App/components/ui/loading/Loader';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {useWhenInSight} from 'App/helpers/hooks/useWhenInSight';
import type {ScreenProps} from 'App/navigation/screen';
import {categoryActions} from 'App/store/category';
import {selectUserIsAdult} from 'App/store/user';
import {useState} from 'react';
import {StyleSheet} from 'react-native';
import {ItemListBlock} from './ItemListBlock';

/** How the page of a brand is laid out, which the server decides. */
const useTrademarkPage = (trademarkId = 0) => {
  const dispatch = useAppDispatch();
  const page = useAppSelector(({category}) => category.trademarksPage[trademarkId]);
  const isLoading = useAppSelector(({category}) => category.fetchingTrademarkPage);
  const [isAsked, setIsAsked] = useState(false);
  const load = () => {
    setIsAsked(true);
    dispatch(categoryActions.trademarkPageRequest(trademarkId));
    dispatch(categoryActions.trademarkRequest(trademarkId));
  };
  useWhenInSight(load, trademarkId);
  return {page, load, hasFailed: isAsked && !isLoading};
};

/** The page of a brand: one that the server has composed, or its goods. */
const TrademarkBushesScreen = (props: ScreenProps<'TrademarkBushes'>) => {
  const {trademarkId} = props.route.params;
  const {page, load, hasFailed} = useTrademarkPage(trademarkId);
  const isAdult = useAppSelector(selectUserIsAdult);
  if (!page) {
    return hasFailed ? <RetryButton onPress={load} /> : <Loader style={styles.loader} />;
  }
  if (page.isAdult && !isAdult) {
    return <ItemViewBlur isList />;
  }
  const goods = <ItemListBlock {...props} isTrademark />;
  return page.viewPage === 'block' ? (
    <BlocksCatalog page={{kind: 'trademark', id: page.id}} fallback={goods} />
  ) : (
    goods
  );
};

export default TrademarkBushesScreen;

const styles = StyleSheet.create({loader: {flex: 1}});
