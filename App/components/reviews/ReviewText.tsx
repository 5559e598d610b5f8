import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {ExpandableText} from 'App/components/ui/text/ExpandableText';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {getHashFromReview} from 'App/helpers/text/textLinks';
import {Fonts} from 'App/theme/Fonts';

type ReviewTextProps = {
  text: string;
  itemSid?: number;
  actionName?: string;
  /** Shows the full text. */
  isWhole?: boolean;
};

/** Text of a review, cut to a few lines. Its hashtags, such as "#размер", link to the website. */
export const ReviewText = ({text, itemSid, actionName, isWhole}: ReviewTextProps) => {
  const {route} = usePressOrigin();
  const reportTag = (linkText: string) => {
    const tag = getHashFromReview(linkText);
    if (tag && itemSid) {
      IvuAnalytics.openUrlFromReview(itemSid, tag, route);
    }
  };
  return (
    <ExpandableText
      numberOfLines={isWhole ? undefined : 5}
      actionName={actionName}
      textStyle={Fonts.type.base14}
      isReview
      isForeign
      onOpenUrl={reportTag}
    >
      {text}
    </ExpandableText>
  );
};
