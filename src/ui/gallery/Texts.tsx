/*
 * Puts the text components side by side with samples that are hard to fit: the typography styles,
 * rendered Markdown, and the token texts, each led by its export name.
 */
import { MarkdownText } from '@/ui/text/MarkdownText'
import * as tokenTexts from '@/ui/text/tokenTexts'
import { Body, Meta, Title } from '@/ui/text/typography'
import { Tints } from '@/ui/tokens/tints'
import { Example } from './Example'

const long = 'Wants the great hall painted before the summer, in two colours, and a quotation for the corridor as well'

/**
 * Each part tries another case: a long heading, bold text beside literal tags, several link
 * schemes, inline code, and a table with one very long word.
 */
const remarks = `# Prefers a call, and a visit on Fridays only, after four

Prefers a call **before noon**. <b>Tags stay text.</b>

- [Website](https://example.com), [mail](mailto:els@example.com), [phone](tel:+3292980615)
- [not a link](javascript:alert(1))

The gate opens with \`4711#\` on weekdays, and with \`0815#\` at the weekend, when the porter is not there.

| Room | Colour | Paint |
| --- | --- | --- |
| Great hall | White | Weatherproofsilicatedispersion |
| Corridor | Grey | Latex |`

/**
 * The factory is no component, so it is taken out here. The page renders whatever is left, so a
 * new component exported there shows up by itself.
 */
const { createTextComponent: _create, ...texts } = tokenTexts

export const Texts = () => (
  <>
    <Example name="Rows, headers and detail screens: one line, own colour">
      <Title>{long}</Title>
      <Body>{long}</Body>
      <Meta>{long}</Meta>
      <Body numberOfLines={2}>{long}</Body>
      <Body onPress={() => {}}>+32 9 298 06 15</Body>
      <Body onPress={() => {}} style={{ color: Tints.rubyDark }}>
        A link in its caller’s colour
      </Body>
    </Example>
    <Example name="Markdown">
      <MarkdownText>{remarks}</MarkdownText>
    </Example>
    <Example name="Token texts: no colour, no line limit">
      {Object.entries(texts).map(([name, Text]) => (
        <Text key={name}>{`${name}: ${long}`}</Text>
      ))}
    </Example>
  </>
)
