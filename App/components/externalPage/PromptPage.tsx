import {Button, type ButtonProps} from 'App/components/ui/buttons/Button';
import {Centred} from 'App/components/ui/layout/Centred';
import {Page} from 'App/components/ui/layout/Page';
import {FText} from 'App/components/ui/text/FText';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';

type PageButton = Pick<ButtonProps, 'title' | 'onPress' | 'isLoading'>;

type PromptPageProps = {
  title: string;
  text: string;
  button: PageButton;
  secondButton: PageButton;
  testID?: string;
};

/** Page with a message and two buttons, for example while the user is busy outside the app. */
export const PromptPage = ({title, text, button, secondButton, testID}: PromptPageProps) => {
  const styles = useStyles();
  return (
    <Page testID={testID}>
      <Centred contentContainerStyle={styles.content}>
        <FText style={styles.title} accessibilityRole="header">
          {title}
        </FText>
        <FText style={styles.text}>{text}</FText>
        <Button {...button} style={styles.button} />
        <Button type="secondaryS" {...secondButton} style={styles.button} />
      </Centred>
    </Page>
  );
};

const useStyles = themed(theme => ({
  content: {alignItems: 'center', gap: 12, padding: LAYOUT_INDENT},
  title: {...Fonts.type.bold20, textAlign: 'center', color: theme.text},
  text: {
    ...Fonts.type.base16,
    textAlign: 'center',
    marginBottom: 12,
    color: theme.isDarkMode ? Colors.darkSecondary : Colors.grey66,
  },
  button: {width: '100%', maxWidth: 343},
}));
