import type {ItemReview} from 'App/api/records/review';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';

const {declined, success} = Constants.reviewStatusTypes;

/** Moderation status of a review. Shown only to its author. */
export const ReviewStatus = ({review}: {review: ItemReview}) => {
  const {itemCommentStatusId: id, itemCommentStatus: name} = review;
  const styles = useStyles();
  return (
    <FText
      style={[styles.status, id === declined && styles.declined, id === success && styles.accepted]}
    >
      {name}
    </FText>
  );
};

const useStyles = themed(theme => ({
  status: {...Fonts.type.base12, color: theme.isDarkMode ? Colors.white : Colors.grey38},
  declined: {color: theme.error},
  accepted: {color: theme.positive},
}));
