import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Item} from 'App/api/records/item';
import {SpeechBubble} from 'App/components/icons/people';
import {useAskQuestion} from 'App/components/questions/useAskQuestion';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {pluralize} from 'App/helpers/text/plurals';
import {Colors} from 'App/theme/Colors';
import {ItemViewRow} from './ItemViewRow';
import {useOpenFromPage} from './useOpenFromPage';

export const QuestionsRow = ({item}: {item: Item}) => {
  const {route} = usePressOrigin();
  const openFromPage = useOpenFromPage();
  const ask = useAskQuestion();
  const isDarkMode = useIsDarkMode();
  const count = item.questionsCount ?? 0;
  const iconColor = isDarkMode ? Colors.darkSecondary : Colors.grey24;
  const emptyColor = isDarkMode ? Colors.grey54 : Colors.grey12;

  const press = () =>
    openFromPage(navigation => {
      IvuAnalytics.itemQuestion(count ? 'click' : 'write', route);
      if (count) {
        navigation.push('Questions', {itemId: item.id});
      } else {
        ask(item.id);
      }
    });
  return (
    <ItemViewRow
      title={
        count ? `${count} ${pluralize(count, 'вопрос', 'вопроса', 'вопросов')}` : 'Задать вопрос'
      }
      icon={<SpeechBubble color={count ? iconColor : emptyColor} />}
      isBold
      useArrow
      onPress={press}
      testID="questions"
    />
  );
};
