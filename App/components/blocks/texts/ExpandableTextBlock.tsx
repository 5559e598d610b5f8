import {ExpandableText} from 'App/components/ui/text/ExpandableText';
import {getTransformTextStyle, type ServerTextStyle} from 'App/helpers/block/serverStyles';
import {Colors} from 'App/theme/Colors';
import {useTheme} from 'App/theme/theme';
import {StyleSheet} from 'react-native';

type ExpandableTextBlockProps = {
  text?: string;
  numberOfLines?: number;
  textStyle?: ServerTextStyle;
  textStyleDark?: ServerTextStyle;
  actionTextStyle?: ServerTextStyle;
  actionName?: string;
  shouldHideMoreAfterPress?: boolean;
};

/** A long text of the server, cut to a few lines until it is asked for. */
export const ExpandableTextBlock = ({text, ...props}: ExpandableTextBlockProps) => {
  const theme = useTheme();
  return (
    <ExpandableText
      {...props}
      textStyle={[
        getTransformTextStyle(props.textStyle),
        theme.isDarkMode && [getTransformTextStyle(props.textStyleDark), {color: theme.text}],
      ]}
      actionTextStyle={getTransformTextStyle(props.actionTextStyle)}
      // It stands on the ground of the blocks around it.
      darkStyle={styles.onAnyGround}
    >
      {text}
    </ExpandableText>
  );
};

const styles = StyleSheet.create({onAnyGround: {backgroundColor: Colors.transparent}});
