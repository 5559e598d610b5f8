import {FText} from 'App/components/ui/text/FText';
import {useTheme} from 'App/theme/theme';

/** Plain text that is readable in light and dark mode. */
export const StoryText = ({text}: {text: string}) => {
  const theme = useTheme();
  return <FText style={{color: theme.text}}>{text}</FText>;
};
