import {useAppDispatch} from 'App/helpers/hooks/store';
import {catalogActions} from 'App/store/catalog';
import {stuffActions} from 'App/store/stuff';

/** Returns a function that removes all compared items of a category, after a confirmation. */
export const useRemoveComparison = () => {
  const dispatch = useAppDispatch();
  return (categoryId: number) =>
    dispatch(
      stuffActions.showSwipeModal('Confirmation', {
        title: 'Уверены, что хотите удалить список?',
        description: 'Товары из списка сравнения будут удалены.',
        buttonTitle: 'Не удалять',
        secondButtonTitle: 'Да, удалить',
        onSecondPress: () => dispatch(catalogActions.removeComparisonListRequest(categoryId)),
      }),
    );
};
