import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {CompareDelete} from 'App/components/icons/lists';
import {useClearListOnUnmount} from 'App/components/itemList/useClearListOnUnmount';
import {useItemList} from 'App/components/itemList/useItemList';
import {CurrencySignProvider} from 'App/components/items/CurrencySignProvider';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {Page} from 'App/components/ui/layout/Page';
import {Loader} from 'App/components/ui/loading/Loader';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {useOnEmptied} from 'App/helpers/hooks/useOnEmptied';
import type {ScreenProps} from 'App/navigation/screen';
import {comparisonCategorySelector} from 'App/store/catalog/comparison';
import {toComparisonKey} from 'App/store/catalog/state';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {useEffect, useEffectEvent, useState} from 'react';
import {ComparisonTable} from './ComparisonTable';
import {useComparisonLists} from './useComparisonLists';
import {useRemoveComparison} from './useRemoveComparison';

const ComparisonItemsScreen = ({navigation, route}: ScreenProps<'ComparisonItems'>) => {
  const {categoryId} = route.params;
  const category = useAppSelector(state => comparisonCategorySelector(state, categoryId));
  // If the category isn't in the store, for example after a reload, load it for the header.
  useComparisonLists(!category);
  const list = useItemList(toComparisonKey(categoryId), {comparisonId: categoryId});
  const remove = useRemoveComparison();
  const [onlyDifferences, setOnlyDifferences] = useState(true);
  useClearListOnUnmount(list.listId);
  useOnEmptied(list.items?.length, useIsScreenFocused(), () => navigation.goBack());

  const askToRemove = useEffectEvent(() => remove(categoryId));
  const {subtitle} = route.params;
  const name = category?.name ?? subtitle;
  const hasItems = !!list.items?.length;
  useEffect(() => {
    const data = [{Icon: CompareDelete, label: 'Удалить список', onPress: () => askToRemove()}];
    navigation.setParams({subtitle: name, data: hasItems ? data : []});
  }, [navigation, name, hasItems]);

  const renderContent = () => {
    if (list.items?.length) {
      return (
        <CurrencySignProvider isStale={list.isStale}>
          <ComparisonTable
            items={list.items}
            categoryId={categoryId}
            category={category}
            onlyDifferences={onlyDifferences}
            onSwitch={isOn => {
              setOnlyDifferences(isOn);
              IvuAnalytics.onlyDifferences(isOn ? 'on' : 'off');
            }}
          />
        </CurrencySignProvider>
      );
    }
    if (list.failure) {
      return <RetryButton onPress={list.retry} />;
    }
    return list.isLoaded ? (
      <EmptyData type="comparison" />
    ) : (
      <Loader style={ApplicationStyles.flex} />
    );
  };
  return <Page>{renderContent()}</Page>;
};

export default ComparisonItemsScreen;
