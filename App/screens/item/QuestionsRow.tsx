import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Item} from 'App/api/records/item';
import {QuestionCounter} from 'App/components/icons/signs';
import {getAuthDialogAction} from 'App/helpers/app/dialogs';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppStore} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {pluralize} from 'App/helpers/text/plurals';
import {selectUser} from 'App/store/user';
import {Colors} from 'App/theme/Colors';
import {ItemViewRow} from './ItemViewRow';
import {useOpenFromPage} from './useOpenFromPage';

/** What others have asked about an item, or the way to ask first. */
export const QuestionsRow = ({item}: {item: Item}) => {
  const {getState} = useAppStore();
  const {route} = usePressOrigin();
  const openFromPage = useOpenFromPage();
  const isDarkMode = useIsDarkMode();
  const count = item.questionsCount ?? 0;

  const press = () =>
    openFromPage(navigation => {
      const ask = () => navigation.push('CreateQuestion', {itemId: item.id, title: 'Ваш вопрос'});
      IvuAnalytics.itemQuestion(count ? 'click' : 'write', route);
      if (count) {
        navigation.push('Questions', {item});
      } else if (selectUser(getState())) {
        ask();
      } else {
        const text = 'Чтобы оставить вопрос, войдите или зарегистрируйтесь';
        getAuthDialogAction(navigation, undefined, undefined, text, ask);
      }
    });
  return (
    <ItemViewRow
      title={
        count ? `${count} ${pluralize(count, 'вопрос', 'вопроса', 'вопросов')}` : 'Задать вопрос'
      }
      icon={<QuestionCounter color={isDarkMode ? Colors.darkSecondary : Colors.grey24} />}
      isBold
      useArrow
      onPress={press}
      testID="questions"
    />
  );
};
