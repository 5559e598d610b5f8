import {FilterAndSortBar} from 'App/components/filters/bar/FilterAndSortBar';
import {ItemList} from 'App/components/itemList/ItemList';
import {Question} from 'App/components/questions/Question';
import {useQuestions} from 'App/components/questions/useQuestions';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {Separator} from 'App/components/ui/layout/Separator';
import {USER_QUESTIONS} from 'App/store/catalog/state';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {View} from 'react-native';

export const UserQuestionScreen = () => {
  const {sortType, ...list} = useQuestions(USER_QUESTIONS);
  return (
    <ItemList
      list={list}
      stickyHeader={
        list.items?.length ? <FilterAndSortBar sortType={sortType} isHideListType /> : null
      }
      renderItem={question => (
        <View style={ApplicationStyles.layoutPadding}>
          <Question question={question} isUser />
          <Separator />
        </View>
      )}
      loader="spinner"
      empty={<EmptyData type="userQuestions" />}
      testID="questionScreen"
    />
  );
};
