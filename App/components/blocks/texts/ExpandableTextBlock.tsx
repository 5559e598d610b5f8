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
      // Transparent, because the blocks around the text have their own background.
      darkStyle={styles.transparent}
    >
      {text}
    </ExpandableText>
  );
};

const styles = StyleSheet.create({transparent: {backgroundColor: Colors.transparent}});
