/*
 * Works through the "Files" tab of one contact: uploading, taking pictures, opening, saving and
 * paging through the list. Each test starts with an emptied service that holds only Ann Abel, and
 * most add file records before `openFiles` goes to the tab. Files are handed over through the
 * browser's own file chooser. The outcome is read on the screen and, where it matters, also from
 * the calls that the service recorded.
 */
import { readFile, writeFile } from 'node:fs/promises'
import type { FileChooser, Page } from '@playwright/test'
import { drawPicture } from '../service/documents/pictures'
import { expect, test } from './kit'
import { button, holdBack, openArea, scrollTo, shown, tab } from './steps'

/**
 * The id must be that of the contact put in `beforeEach`, or the files would not be listed with
 * her.
 */
const subject = { type: 'contact', id: 'ann' }
/**
 * The name serves as the id too, which the picture test relies on when it writes an address by
 * hand.
 */
const linked = (name: string, mime_type: string) => ({ id: name, name, mime_type, subject })
/**
 * The type is left empty, so the name alone tells what the file is. The bytes contain the name, so
 * a download can be recognised.
 */
const picked = (name: string, buffer: Buffer = Buffer.from(`The bytes of ${name}`)) => ({ name, mimeType: '', buffer })

/** A path, or a file's name and bytes. */
type Choice = Parameters<FileChooser['setFiles']>[0]

test.beforeEach(async ({ service }) => {
  await service.reset('empty')
  await service.putRecords('contacts', [{ id: 'ann', first_name: 'Ann', last_name: 'Abel' }])
})

async function openFiles(page: Page) {
  await openArea(page, 'Contacts')
  await button(page, 'Ann Abel').click()
  await tab(page, 'Files').click()
}

const source = (page: Page, name: 'Upload file' | 'Add picture') => page.getByRole('menuitem', { name })

/**
 * The wait has to begin before the click, or the chooser could open unnoticed.
 */
async function choose(page: Page, opener: ReturnType<Page['locator']>, files: Choice) {
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), opener.click()])
  await chooser.setFiles(files)
}

async function upload(page: Page, file: Choice) {
  await button(page, 'Add file').click()
  await choose(page, source(page, 'Upload file'), file)
}

test('upload a document, and get the same bytes back', async ({ page, service }) => {
  await openFiles(page)
  await expect(shown(page, "You currently don't have any linked files")).toBeVisible()
  // The accent, the blank and the percent sign all need escaping in an address. The service must
  // still get the name as it was.
  await upload(page, picked('Plan é 100%.docx'))
  await expect(shown(page, '1 file uploaded')).toBeVisible()
  expect(await service.bodies('files.upload')).toEqual([{ subject, name: 'Plan é 100%.docx' }])

  const [download] = await Promise.all([page.waitForEvent('download'), button(page, /^Plan é/).click()])
  expect(await readFile(await download.path(), 'utf8')).toBe('The bytes of Plan é 100%.docx')
})

test('a file that comes late opens over nothing that the user has gone on to', async ({ page, service }) => {
  await service.putRecords('files', [linked('plan.txt', 'text/plain')])
  await openFiles(page)
  let viewers = 0
  page.on('popup', () => (viewers += 1))
  // Keeps the answer waiting until `letCome` is called, by which time the user is on another tab.
  const letCome = await holdBack(page, 'files.download')
  await button(page, /^plan/).click()
  await tab(page, 'Dashboard').click()
  // Listening starts before the answer is let go, or it could pass by unseen.
  const come = page.waitForResponse('**/api/files.download')
  letCome()
  await come
  await tab(page, 'Menu').click()
  await Promise.all([page.waitForEvent('popup'), button(page, /^plan/).click()])
  // Two downloads but one viewer: the late file opened nothing, and the second press did.
  expect([viewers, (await service.calls('files.download')).length]).toEqual([1, 2])
})

test('a wrong type, a file too large and a taken name are not sent; a refused upload is told', async ({
  page,
  service,
}) => {
  await service.putRecords('files', [linked('offer.pdf', 'application/pdf')])
  await openFiles(page)
  await expect(button(page, /^offer/)).toBeVisible()
  // By its path: so many bytes would take long to hand to the browser.
  const tooLarge = test.info().outputPath('scan.pdf')
  // One byte more than 20 MiB, 20,971,521 in all. The message still says 20, so the size must be
  // compared before it is rounded.
  await writeFile(tooLarge, Buffer.alloc(20 * 1024 * 1024 + 1))
  const alert = page.getByRole('alertdialog')
  for (const [file, text] of [
    [{ ...picked('setup.exe'), mimeType: 'application/x-msdownload' }, '‘.exe’ isn’t supported'],
    [tooLarge, "Your file is '20'mb"],
    [picked('offer.pdf'), 'This file name already exists'],
  ] as const) {
    await upload(page, file)
    await expect(alert).toContainText(text)
    await alert.getByRole('button', { name: 'cancel' }).click()
  }
  // All three were stopped in the app, before a first call to the service.
  expect(await service.calls('files.upload')).toEqual([])

  // The service hands out an address, and then refuses the bytes.
  await upload(page, picked('empty.txt', Buffer.alloc(0)))
  await expect(shown(page, '1 file failed to upload.')).toBeVisible()
  await expect(button(page, /^empty/)).toHaveCount(0)
})

test('take a picture, take it again and use it; then several from the gallery', async ({ page, service }) => {
  await openFiles(page)
  await button(page, 'Add file').click()
  await source(page, 'Add picture').click()
  await button(page, 'Take picture').click()
  await button(page, 'Retake').click()
  await button(page, 'Take picture').click()
  // The second press must not reach the tab bar, which lies under the button.
  await button(page, 'Use Photo').dblclick({ delay: 30 })
  await expect(button(page, /^IMG_\d+_\d+\.jpg/)).toBeVisible()

  await button(page, 'Add file').click()
  await source(page, 'Add picture').click()
  const picture = await drawPicture('roof')
  // The video in the middle is not supported. Skipping it must not lose the picture behind it, and
  // a type in capitals must count as well.
  const several = [
    picked('roof.PNG', picture),
    { ...picked('tour.mp4'), mimeType: 'video/mp4' },
    picked('meter.png', picture),
  ]
  await choose(page, button(page, 'Choose from gallery'), several)
  await button(page, 'Skip unsupported file').click()
  await expect(shown(page, '2 files uploaded')).toBeVisible()
  await expect(button(page, /^roof\.PNG/)).toBeVisible()
  // One picture from the camera and two from the gallery.
  expect(await service.calls('files.upload')).toHaveLength(3)
})

test('a picture opens, and is gone once its viewer closes; an error page does not open', async ({ page, service }) => {
  await service.putRecords('files', [linked('roof.png', 'image/png')])
  await openFiles(page)
  // The first download is answered with this address instead of the usual one, and what lies there
  // must not be shown as a picture. The second press gets a regular answer.
  const expired = { data: { location: `${service.address}/files/files/roof.png/roof.png` } }
  await service.answer({ call: 'files.download', status: 200, body: expired })
  await button(page, /^roof/).click()
  await expect(shown(page, "The file couldn't be opened.")).toBeVisible()

  const [viewer] = await Promise.all([page.waitForEvent('popup'), button(page, /^roof/).click()])
  await expect(viewer.locator('img')).toBeVisible()
  const address = viewer.url()
  // Asks from within the app whether the viewer's address can still be read. A failed fetch counts
  // as false instead of ending the test.
  const isThere = () => page.evaluate((uri) => fetch(uri).then(Boolean, () => false), address)
  expect(await isThere()).toBe(true)
  await viewer.close()
  // The app hears of the closing a little later, so this is asked repeatedly.
  await expect.poll(isThere).toBe(false)
})

test('a web page is saved, never run as the app', async ({ page, service }) => {
  await service.putRecords('files', [linked('page.html', 'text/html')])
  await openFiles(page)
  const [download] = await Promise.all([page.waitForEvent('download'), button(page, /^page/).click()])
  expect(download.suggestedFilename()).toBe('page.html')
  // Only the app's own page is there, so no viewer was opened for the file.
  expect(page.context().pages()).toHaveLength(1)
})

test('a list that fails says so, also on its second page, and comes with "Retry"', async ({ page, service }) => {
  // The dates fall with the place: note 0 is of 2020, note 99 of 1921 and note 100 of 1920. Newest
  // first, note 100 is alone on the second page.
  const many = Array.from({ length: 101 }, (_, place) => ({
    ...linked(`note ${place}.txt`, 'text/plain'),
    updated_at: `${2020 - place}-06-01T12:00:00+00:00`,
  }))
  await service.putRecords('files', many)
  await service.answer({ call: 'files.list', status: 500, match: { page: { number: 1 } } })
  // Each page fails once, so one "Retry" is enough for each.
  await service.answer({ call: 'files.list', status: 500, match: { page: { number: 2 } } })
  await openFiles(page)
  await expect(shown(page, 'Something went wrong')).toBeVisible()
  await button(page, 'Retry').click()
  // Scrolling to the end of the first page is what asks for the second, which fails.
  await scrollTo(page, button(page, /^note 99/))
  await button(page, 'Retry').click()
  await scrollTo(page, button(page, /^note 100/))
})
