import type {ItemReview} from 'App/api/records/review';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {getErrorColor, lighten} from 'App/helpers/colors/colors';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';

const {declined, success} = Constants.reviewStatusTypes;

/** How far the moderators are with a review, for its author alone. */
export const ReviewStatus = ({review}: {review: ItemReview}) => {
  const {itemCommentStatusId: id, itemCommentStatus: name} = review;
  const styles = getStyles(useIsDarkMode());
  return (
    <FText
      style={[styles.status, id === declined && styles.declined, id === success && styles.accepted]}
    >
      {name}
    </FText>
  );
};

const getStyles = themed(isDarkMode => ({
  status: {...Fonts.type.base12, color: isDarkMode ? Colors.white : Colors.grey38},
  declined: {color: getErrorColor(isDarkMode)},
  accepted: {color: isDarkMode ? lighten(Colors.teal) : Colors.teal},
}));
