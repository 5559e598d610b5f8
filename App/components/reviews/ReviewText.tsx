import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {ExpandableText} from 'App/components/ui/text/ExpandableText';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {getHashFromReview} from 'App/helpers/text/textLinks';
import {Fonts} from 'App/theme/Fonts';

type ReviewTextProps = {
  text: string;
  itemSid?: number;
  actionName?: string;
  showsFullText?: boolean;
};

/**
 * Text of a review, question or reply, cut to a few lines. Its hashtags, such as "#размер", link to
 * the website.
 */
export const ReviewText = ({text, itemSid, actionName, showsFullText}: ReviewTextProps) => {
  const {route} = usePressOrigin();
  const reportTag = (linkText: string) => {
    const tag = getHashFromReview(linkText);
    if (tag && itemSid) {
      IvuAnalytics.openUrlFromReview(itemSid, tag, route);
    }
  };
  return (
    <ExpandableText
      numberOfLines={showsFullText ? undefined : 5}
      actionName={actionName}
      textStyle={Fonts.type.base14}
      isReview
      isFromOtherUser
      onOpenUrl={reportTag}
    >
      {text}
    </ExpandableText>
  );
};
