import type {QuestionAnswer} from 'App/api/records/question';
import {CheckmarkRound} from 'App/components/icons/signs';
import {LikeAndDislikeRow} from 'App/components/reviews/LikeAndDislikeRow';
import {ExpandableText} from 'App/components/ui/text/ExpandableText';
import {FText} from 'App/components/ui/text/FText';
import {Notice} from 'App/components/ui/text/Notice';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {selectIsReacting} from 'App/store/catalog/reactions';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';

type AnswerProps = {
  answer: QuestionAnswer;
  /** If undefined, the answer can't be liked. */
  onPressLike?: (answer: QuestionAnswer) => void;
};

export const Answer = ({answer, onPressLike}: AnswerProps) => {
  const {id, text, message = text, noticeText, reactions} = answer;
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const isReacting = useAppSelector(state => selectIsReacting(state, `answer-${id}`));
  return (
    <View style={styles.answer}>
      <View style={styles.header}>
        <CheckmarkRound color={Colors.gold} isDarkMode={isDarkMode} />
        <FText style={styles.name}>Ответ Тавимарт</FText>
      </View>
      <ExpandableText numberOfLines={5} textStyle={styles.text} isReview>
        {message}
      </ExpandableText>
      <Notice text={noticeText} />
      {!!onPressLike && !noticeText && (
        <LikeAndDislikeRow
          isDislikeHidden
          likes={reactions?.countLikes ?? 0}
          isLike={reactions?.isUserLiked}
          isDisabledButtons={isReacting}
          onPressLike={() => onPressLike(answer)}
          style={styles.reactions}
        />
      )}
    </View>
  );
};

const useStyles = themed(theme => ({
  answer: {gap: 8},
  header: {flexDirection: 'row', alignItems: 'center', gap: 8},
  name: {...Fonts.type.bold14, color: theme.text},
  text: {...Fonts.type.base14, color: theme.text},
  reactions: {justifyContent: 'flex-start', marginLeft: -4},
}));
